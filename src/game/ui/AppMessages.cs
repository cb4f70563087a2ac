using Lyr;

namespace Quillon.AppEvents;

/// <summary>Shows or hides the loader. A delay above 0 becomes its longest time from then on, and delays a hiding.</summary>
public sealed record LoadingScreen(bool isLoad, float delay = 0) : GameEvent;

/// <summary>The no-internet panel was closed.</summary>
public sealed record OnClosePopUpEvent : GameEvent;

/// <summary>Starts or stops the shaking of the buttons that ask for attention, every so many seconds.</summary>
public sealed record OnButtonShakeEvent(bool canShake, float shakeInterval) : GameEvent;

/// <summary>One of the lobby's language filters was pressed.</summary>
public sealed record LanguageButtonEvent(string buttonName) : GameEvent;
