using Lyr;
using Lyr.GameEvents;

namespace Quillon;

/// <summary>The steps of the tapping practice. Each is a tutorial of its own; the tests are played in between.</summary>
public enum TapTutorialState { HoldDevice, TZInstruction, TapZoneTest, NotesInstruction, NotesTest, TapTutorialCompleted }

/// <summary>Leads through the tapping practice, which begins in the options, and back to the menu.</summary>
public sealed class InstructTutorial : Component, IBackKeyTarget
{
    const string rootTutorialPath = "GameContent/TutorialDetails/TutorialInstruction/Instructions/";

    /// <summary>Seconds before the first words, and from the last ones to the menu.</summary>
    const float Opening = 0.6f, Farewell = 3;

    public static InstructTutorial? Instance;

    /// <summary>Shown at the end.</summary>
    public Node Praise = null!;

    bool isLeaving;

    public TapTutorialState TutorialState
    {
        get;
        set
        {
            field = value;
            DisplayScreenTutorial();
        }
    }

    public void OnBackKeyPressed() => LoadGameScene();

    public void LoadGameScene()
    {
        if (isLeaving) return;
        isLeaving = true;
        TutorialManager.Instance.ForceEndTutorial();
        Utils.EventAsync(new LoadSceneEvent(nameof(SceneType.MainMenu), isLoadingSceneRequired: true));
    }

    protected override void OnWake() => Instance = this;

    protected override void OnStart() => After(Opening, DisplayScreenTutorial);

    void DisplayScreenTutorial()
    {
        if (TutorialState != TapTutorialState.TapTutorialCompleted)
        {
            TutorialManager.Instance.ShowTutorial(rootTutorialPath + TutorialState, _ => GoOn());
            return;
        }
        Prefs.SetInt(Constants.TapTutorialKey, (int)TapTutorialState.TapTutorialCompleted);
        Praise.Active = true;
        After(Farewell, LoadGameScene);
    }

    void GoOn()
    {
        if (!isLeaving && Node != null) TutorialState++;
    }
}
