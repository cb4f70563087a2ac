namespace Quillon;

/// <summary>
/// One number that follows the player's accuracy from song to song: the higher it is, the further apart the beats lie.
/// </summary>
public sealed class SkillModifier(SkillData? data)
{
    const string Key = "$killFactor";

    public int counter;

    /// <summary>Kept here during a run: a preference is written to the disk, which no landing must wait for.</summary>
    float? factor;

    public static float SkillFactor { get => Prefs.GetFloat(Key, 1); set => Prefs.SetFloat(Key, value); }

    public float GetCurrentValue() => data is { isEnabled: true } ? factor ?? SkillFactor : 1;

    /// <summary>The factor moves even while its use is switched off.</summary>
    public int OnBeatTiming(TimingType timing)
    {
        if (data?.timingSkill is not { } steps || (int)timing >= steps.Count) return 0;
        factor = Math.Min(data.maxSkill, Math.Max((factor ?? SkillFactor) + steps[(int)timing], data.minSkill));
        return ++counter;
    }

    public void Store()
    {
        if (factor is { } moved) SkillFactor = moved;
    }
}
