using Lyr.Engine;

namespace Quillon.Tests;

/// <summary>The parts that a scene may use, although the run's own does not.</summary>
public class PropTests
{
    [Fact]
    public void Coins_and_stars_arrive_where_they_are_sent() => Isolated.Run(() =>
    {
        var goal = new Node { LocalPosition = new(3, 4, 0), LocalScale = new(2) };
        var star = new Node().Add<Star>();
        var purse = new Node { LocalPosition = Vector3.UnitZ };
        var coins = purse.Add(new InGameCoinCollect { childs = [new(purse.AddChild("Coin"), Vector3.UnitX, 0.2f, 0.9f)] });
        List<long> frames = [];
        InGameCoinCollect.OnCompleteAnimation = () => frames.Add(Time.Frame);

        star.Animate(goal);
        star.Animate(purse);
        coins.SetData(goal.Position, () => frames.Add(Time.Frame));
        Headless.Step(70);
        Assert.Equal((goal.Position, Quaternion.Identity), (star.Node.Position, star.Node.Rotation));
        Assert.Equal(goal.Position, purse.Child(0).Position);
        Assert.Equal([36, 55], frames);
    });

    [Fact]
    public void Only_the_current_camera_is_shown_and_an_unknown_one_is_not_enabled() => Isolated.Run(() =>
    {
        var cameras = new CameraManager();
        cameras.Initialize([.. Enumerable.Range(1, 2)
            .Select(type => new Node { Active = type == 1 }.Add(new GameCamera { CamType = type }))]);
        cameras.EnableCamera(2);
        Assert.Null(cameras.EnableCamera(7));
        Assert.Equal([false, true], cameras.sceneCameras.Select(camera => camera.Node.Active));
        Assert.Equal(1, cameras.prevCamera!.CamType);
    });
}
