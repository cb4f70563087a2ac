namespace Quillon;

/// <summary>The cipher of the user-state files, under the same key as every other file of the device.</summary>
public sealed class AESUserStateEncryptionSystem : AESEncryptionSystem;
