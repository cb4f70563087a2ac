using Lyr;
using Lyr.UI;

namespace Quillon;

/// <summary>A screen of the game scene that shows and does nothing.</summary>
public sealed class NoTileMissUI : BaseScreenUI<GameScreenType>;
