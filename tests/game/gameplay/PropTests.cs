/*
 * Checks separate scene components, each in a small scene built for the test: flying coins and
 * stars, the swipe arrow, two-finger holding, the instrument picture, collectable icons and camera
 * switching. The tests set public fields on a component, let Headless advance frames so that it
 * starts and animates, and then read the nodes it moved or switched. Pointer input goes through
 * Headless as well and takes effect in the steps that follow it.
 */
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

        // The second call comes while the first flight has not begun to move, and the star must
        // still end on goal and not on the purse.
        star.Animate(goal);
        star.Animate(purse);
        coins.SetData(goal.Position, () => frames.Add(Time.Frame));
        Headless.Step(70);
        Assert.Equal((goal.Position, Quaternion.Identity), (star.Node.Position, star.Node.Rotation));
        Assert.Equal(goal.Position, purse.Child(0).Position);
        // Both callbacks come once within the 70 steps. The exact frame numbers mean that a change
        // to the timing of the flight, even by one frame, fails here.
        Assert.Equal([36, 55], frames);
    });

    [Fact]
    public void An_arrow_points_where_to_swipe_and_its_effect_gets_faster() => Isolated.Run(() =>
    {
        var tile = new Node();
        var (front, middle, shine, rim) =
            (tile.AddChild("Front"), tile.AddChild("Middle"), tile.AddChild("Shine"), tile.AddChild("Rim"));
        // Starts inactive, so that finding it active below shows that the arrow switched it on.
        var effect = new Node("Effect") { Active = false };
        effect.Add<Animator>();
        var arrow = tile.AddChild("Arrow").Add(new Arrow { arrowMesh = tile.AddChild("Mesh").Add<SpriteView>(), swipeFX = effect });
        tile.Add(new ScaleTest
        {
            scale = 3,
            frontCornerTile = front,
            centerTile = middle,
            highlightTile = shine,
            lastTileRims = [rim, null],
            arrowObject = arrow,
        });
        Headless.Step();
        Assert.Equal((2.88f, 0.704f, 3, 0.08f, false), (middle.LocalScale.Z, front.LocalPosition.Z, shine.LocalScale.Z,
            arrow.Node.LocalPosition.Z, rim.Active));

        arrow.EnableArrow(SwipeDirection.Up);
        // Adding 360 before the remainder makes -90 and 270 the same angle, since either may be
        // what the rotation reads back as.
        Assert.Equal(270, (arrow.Node.LocalAngles.Y + 360) % 360, 0.01f);
        for (int swipes = 0; swipes < 3; swipes++) arrow.Swiped();
        // Three swipes have raised the animator's speed to 1.5, and the effect is shown in place
        // of the arrow's mesh.
        Assert.Equal((1.5f, true, false), (effect.Get<Animator>()!.Speed, effect.Active, arrow.arrowMesh.Enabled));
        arrow.EnableArrow(SwipeDirection.Idle);
        Assert.False(arrow.Node.Active);
    });

    [Fact]
    public void Two_fingers_hold_two_things_until_they_slide_off() => Isolated.Run(() =>
    {
        var eye = new Node { Tag = Camera.MainTag, LocalPosition = new(0, 0, -5) }.Add<Camera>();
        var (left, right) = (Thing(-1), Thing(1));
        var held = new Node().Add(new EncryptDecrypt { leftTarget = left, rightTarget = right });
        // Each finger has its own number, 1 and 2, and lands where the camera projects the box, so
        // the hit depends on the camera's place and on the colliders of size one.
        Headless.Press(OnScreen(left), 1);
        Headless.Press(OnScreen(right), 2);
        Headless.Step(2);
        Assert.Equal((true, true), (held.leftTargetPressed, held.rightTargetPressed));

        // Finger 1 slides to a corner of the screen without being lifted. That alone has to end
        // the left hold, while the right one goes on until finger 2 is released.
        Headless.Move(new(2, 2), 1);
        Headless.Step();
        Assert.Equal((false, true), (held.leftTargetPressed, held.rightTargetPressed));
        Headless.Release(OnScreen(right), 2);
        Headless.Step(2);
        Assert.False(held.rightTargetPressed);

        Vector2 OnScreen(Node thing) => eye.WorldToScreen(thing.Position).XY();
        static Node Thing(float x) => new Node { LocalPosition = new(x, 0, 0) }.Add(new BoxCollider { Size = Vector3.One }).Node;
    });

    /// <summary>
    /// Each entry reads "ground is white, picture is set". With IsLoginSuccess at 0 the first
    /// instrument comes every time; at 1 the second ground gets the black one without a picture,
    /// and the third wraps round to the first.
    /// </summary>
    [Fact]
    public void Each_ground_after_a_sign_in_shows_the_next_instrument() => Isolated.Run(() => BareGame.Play(() =>
    {
        string[] Show(int grounds) => [.. Enumerable.Range(0, grounds).Select(_ =>
        {
            // Ground, picture and loader are new each time, so the place in the list has to be
            // remembered outside the component.
            var (ground, picture) = (new Node().Add<Shape>(), new Node().Add<RawImage>());
            new Node().Add(new LoadInstrumentUI
            {
                instruments = [new(Color.White, Color.White, "Violin"), new(Color.Black, Color.White, "")],
                bgImage = ground,
                instrumentTexture = picture,
            });
            Headless.Step();
            return $"{ground.Color == Color.White} {picture.Texture != null}";
        })];

        NameEntryUI.IsLoginSuccess = 0;
        Assert.Equal(["True True", "True True"], Show(2));
        NameEntryUI.IsLoginSuccess = 1;
        Assert.Equal(["True True", "False False", "True True"], Show(3));
    }));

    /// <summary>
    /// With icons for 1 and 5, a worth of 2 already takes the icon for 5, and 9, beyond the last,
    /// keeps it. Without a list of icons the kind's own picture is used.
    /// </summary>
    [Theory]
    [InlineData(1, "small")]
    [InlineData(2, "large")]
    [InlineData(9, "large")]
    public void A_collectables_picture_goes_by_its_worth(int worth, string picture)
    {
        Sprite Named(string name) => new(Texture.White) { Name = name };
        var kind = new CollectableNames("Gems", Named("plain"));
        Assert.Equal("plain", CollectablesGenerator.GetCollectableByMultiplier(kind, worth)!.Name);
        kind.collectableIcons = [new(1, Named("small")), new(5, Named("large"))];
        Assert.Equal(picture, CollectablesGenerator.GetCollectableByMultiplier(kind, worth)!.Name);
    }

    [Fact]
    public void Only_the_current_camera_is_shown_and_an_unknown_one_is_not_enabled() => Isolated.Run(() =>
    {
        var cameras = new CameraManager();
        cameras.Initialize([.. Enumerable.Range(1, 2)
            .Select(type => new Node { Active = type == 1 }.Add(new GameCamera { CamType = type }))]);
        cameras.EnableCamera(2);
        // Type 7 does not exist, so the call returns null and must change nothing: camera 2 stays
        // on and prevCamera still names camera 1.
        Assert.Null(cameras.EnableCamera(7));
        Assert.Equal([false, true], cameras.sceneCameras.Select(camera => camera.Node.Active));
        Assert.Equal(1, cameras.prevCamera!.CamType);
    });
}
