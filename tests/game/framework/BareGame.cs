using Lyr;
using Lyr.GameEvents;

namespace Quillon.Tests;

/// <summary>The root object and some controllers, without scenes or server. For a process of its own.</summary>
static class BareGame
{
    /// <summary>What has been logged as an error since the start.</summary>
    public static readonly List<string> Errors = [];

    public static Lyr.GameManager Registry => MainEntry.Instance.gameController.gameManager;

    public static void Start(string folder, params IController[] controllers)
    {
        Journal.Written += (severity, line) =>
        {
            if (severity == Severity.Error) Errors.Add(line);
        };
        Device.DataFolder = folder;
        QuillonGame.Register();
        _ = MainEntry.Instance;
        foreach (var controller in controllers) Utils.EventAsync(new AddAppController(controller));
    }

    /// <summary>Runs the body in a fresh data folder; errors that it leaves in <see cref="Errors"/> fail it.</summary>
    public static void Play(Action body, params IController[] controllers)
    {
        using var folder = new TempFolder();
        Start(folder.Path, controllers);
        body();
        Assert.Empty(Errors);
    }

    public static void TakeError(string part) => Assert.True(
        Errors.RemoveAll(error => error.Contains(part)) == 1,
        $"Not exactly one \"{part}\"; the others: {string.Join('\n', Errors)}");
}
