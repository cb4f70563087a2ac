namespace Quillon;

/// <summary>What is worth telling an attribution service. A member's name is the event's name.</summary>
public enum AnalyticEventType
{
    af_login, af_complete_registration, af_purchase, af_level_achieved, af_tutorial_completion, af_share, af_invite,
    af_tutorial_skip, bonus_claimed, SongSelect, PlayGame, Store, af_downloading_assets_completed, premium_song,
}
