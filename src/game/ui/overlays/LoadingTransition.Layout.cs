using Quillon.UI;

namespace Quillon;

public sealed partial class LoadingTransition
{
    const int Lanes = 3;

    /// <summary>How far a lane travels: the screen's height and its round end.</summary>
    const float Travel = 2300;

    const float LaneDelay = 0.04f;

    /// <summary>
    /// The seconds until the lanes cover the screen. The picture comes up after that: what lies behind would shine through it.
    /// </summary>
    const float CoveringTime = 0.25f;

    /// <summary>Three lanes sweep up over the screen, one after the other, and later on out of it.</summary>
    Node BuildCurtain()
    {
        Node.Add(new Canvas { Order = CanvasOrders.SongTransition });
        transitionAniamtion = Node.AddChild("Curtain").Stretch();
        transitionAniamtion.Active = false;

        // The lanes sweep over the picture. What a wide window shows beside it grows dark with them.
        var dusk = transitionAniamtion.Box("Dusk", Palette.Panel, 0);
        dusk.FillsWindow = true;
        dusk.Node.Add(new CanvasGroup { Alpha = 0 });
        for (int lane = 0; lane < Lanes; lane++)
        {
            // They overlap by a unit, so that no seam shows between their smoothed edges.
            transitionAniamtion.Box($"Lane{lane}", lane == 1 ? Palette.Dusk : Palette.Panel, Picture.Round)
                .Place(Anchor.Centre, (lane - 1) * 360, -Travel, 364, Travel).CatchesPointer = true;
        }

        // The lanes alone keep the pointer off what they cover.
        sign = transitionAniamtion.AddChild("Sign").Stretch().Add(new CanvasGroup { Alpha = 0, BlocksPointer = false }).Node;
        loadingSlider = LoadingScene.AddBar(sign);
        LoadingScene.AddPercentage(sign);

        var chart = new StateChart().State("Away")
            .Triggered(OpenTrigger, Sweep(-Travel, 0, Ease.OutQuad, CoveringTime)
                .Track("Sign", Channel.GroupAlpha, new(CoveringTime, 0), new(animationTime, 1)))
            .Triggered(IdleTrigger, Sweep(0, 0, Ease.Linear, animationTime)
                .Track("Sign", Channel.GroupAlpha, new CurveKey(0, 1)))
            .Triggered(CloseTrigger, Sweep(0, Travel, Ease.InQuad, animationTime)
                .Track("Sign", Channel.GroupAlpha, new(0, 1), new(0.1f, 0)));
        transitionAnimator = transitionAniamtion.Add(new Animator { Chart = chart });
        return transitionAniamtion;
    }

    static MotionClip Sweep(float from, float to, Ease ease, float seconds)
    {
        var clip = new MotionClip().Track("Dusk", Channel.GroupAlpha, new(0, Covered(from)), new(seconds, Covered(to)));
        for (int lane = 0; lane < Lanes; lane++)
        {
            float end = seconds - (Lanes - 1 - lane) * LaneDelay;
            clip.Track($"Lane{lane}", Channel.AnchoredY, new(lane * LaneDelay, from), new(end, to, ease));
        }
        return clip;

        static float Covered(float place) => 1 - MathF.Abs(place) / Travel;
    }
}
