namespace Quillon;

/// <summary>How a miss is handled: only the last mode asks a price for going on.</summary>
public enum TrackMode { Tutorial = 1, Forgive, Expert, ExpertPay }
