namespace Quillon;

/// <summary>The state of the intro's sign-in.</summary>
public static class NameEntryUI
{
    /// <summary>−1 pending, 0 failed, 1 signed in, 2 unsupported version, −2 account deleted.</summary>
    public static sbyte IsLoginSuccess = -1;
}
