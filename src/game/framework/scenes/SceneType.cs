namespace Lyr;

/// <summary>The scenes. A value's name is the name under which its scene is loaded.</summary>
public enum SceneType { Splash, Intro, MainMenu, Loading, Game, Results, Customization, Store, Other, TapTutorial }
