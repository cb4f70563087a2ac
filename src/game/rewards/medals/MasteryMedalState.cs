using Quillon;

/// <summary>For each type of song, the score from which each medal is given.</summary>
public sealed class MasteryMedalState : UserBaseState
{
    public Dictionary<string, Dictionary<string, int>> medalConfig = [];

    public void OnUpdateMasteryMedalRequest(SongMasteryMedalConfigResponse answer) => medalConfig = answer.medalConfig ?? [];
}

public sealed class MasteryMedalStateHandler : BaseStateHandler<MasteryMedalState>;
