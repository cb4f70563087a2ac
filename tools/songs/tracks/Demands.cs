namespace Quillon.SongTool;

/// <summary>What a difficulty may ask of a player. Times are in seconds.</summary>
/// <param name="Closest">The least time between two rows.</param>
/// <param name="Quick">Rows closer than this make a burst.</param>
/// <param name="FirstBurst">The most rows in one burst at the song's start.</param>
/// <param name="LastBurst">The same at its end.</param>
/// <param name="Calm">The least time around a row where the melody rests, at the start; by the end it shrinks to a beat.</param>
/// <param name="OneLane">The time that a move to the next lane needs.</param>
/// <param name="TwoLanes">The time that a move across the road needs.</param>
/// <param name="Dwell">The least time from one change of lane to the next.</param>
/// <param name="Breath">The time before the end of a phrase that stays free of rows.</param>
/// <param name="DecoyEvery">The least time between two decoys.</param>
/// <param name="MovingEvery">The least time between two moving tiles.</param>
public sealed record Demands(
    double Closest, double Quick, int FirstBurst, int LastBurst, double Calm, double OneLane, double TwoLanes, double Dwell,
    double Breath, double DecoyEvery, double MovingEvery)
{
    /// <summary>Allows for beats that were rounded on their way into the document.</summary>
    public const double Slack = 1e-4;

    const double Never = double.PositiveInfinity;

    public static Demands Of(Difficulty difficulty) => difficulty switch
    {
        Difficulty.Easy => new(0.22, 0.45, 9, 12, 1.2, OneLane: 0.3, TwoLanes: Never, Dwell: 0.9, Breath: 0.9, Never, Never),
        Difficulty.Normal => new(0.22, 0.3, 3, 6, 1, OneLane: 0.26, TwoLanes: 0.7, Dwell: 0.35, Breath: 0.65, 4.5, 14),
        _ => new(0.2, 0.3, 4, 8, 0.6, OneLane: 0.2, TwoLanes: 0.37, Dwell: 0.2, Breath: 0.5, 2.2, 8),
    };

    /// <summary>How many lanes the ball may be asked to cross in the time.</summary>
    public int Reach(double seconds) => seconds + Slack >= TwoLanes ? 2 : seconds + Slack >= OneLane ? 1 : 0;
}
