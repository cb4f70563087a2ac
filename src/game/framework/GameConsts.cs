/*
 * Declares enumerations only, without state or logic. No member has an explicit value, so
 * inserting or moving one shifts the numbers of those behind it.
 */
namespace Lyr;

/// <summary>The enumerations that the framework shares with the game.</summary>
public static partial class GameConsts
{
    public enum GameState { NullState, Intro, Menu, Loading, InGame, Paused, EndGame, Quitting }

    public enum SwipeDirection { None, Up, Right, Down, Left, UpRight, Upleft, DownRight, DownLeft }

    public enum SwipeLength { Short, Long }

    public enum GameGraphicsType { SD, HD }

    public enum GeneralSettingType { MasterVolume, MusicVolume, SFXVolume, VoiceVoulme }
}
