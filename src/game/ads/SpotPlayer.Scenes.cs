using Quillon.Art;

namespace Quillon;

// Each scene builds its things and returns how they move.
public sealed partial class SpotPlayer
{
    /// <summary>How far the evening is moved up, so that its road ends at the picture's lower edge.</summary>
    const float Lift = 300;

    /// <summary>A little late, so that the sun is up from the start.</summary>
    const float Head = 2;

    /// <summary>Covers pass by on an arc over the road.</summary>
    Action<float> Songs(Spot spot)
    {
        const float Spacing = 400, Speed = 330, Rise = 90;
        var road = Road(ball: true);
        var covers = Array.ConvertAll(spot.songs, id => CoverOf(id, 330));
        return seconds =>
        {
            road(seconds);
            for (int i = 0; i < covers.Length; i++)
            {
                float length = covers.Length * Spacing;
                float x = Maths.Repeat(i * Spacing - seconds * Speed + length / 2, length) - length / 2;
                float away = x / Spacing;
                covers[i].Rect.AnchoredPosition = new(x, 120 - Rise * away * away);
                covers[i].LocalAngles = new(0, 0, -7 * away);
                covers[i].LocalScale = new(1.16f - 0.1f * MathF.Min(2, away * away));
            }
        };
    }

    /// <summary>Rounds are counted while the road rolls faster with each.</summary>
    Action<float> Rounds(Spot spot)
    {
        const float Seconds = 2, Growth = 0.45f;
        var road = Road(ball: true);
        var ring = Node.Ring("Round", 330, Palette.Gold).Place(Anchor.Centre, 0, 130);
        var number = ring.Node.Text("Number", "", TextStyle.Score);
        return seconds =>
        {
            int round = (int)(seconds / Seconds);
            float since = seconds - round * Seconds;
            // The way so far: each round adds its own speed.
            road(Seconds * (round + Growth * round * (round - 1) / 2) + since * (1 + Growth * round));
            number.SetNumber(round + 1);
            ring.Value = since / Seconds;
            ring.Node.LocalScale = new(1 + 0.35f * MathF.Exp(-6 * since));
        };
    }

    /// <summary>Balls hop in a row, one after the other.</summary>
    Action<float> Balls(Spot spot)
    {
        const float Size = 190, Hop = 250, Turn = 130;
        var road = Road(ball: false);
        var balls = Array.ConvertAll(spot.balls, name =>
        {
            var ball = BallView.Build(Node, name, Size);
            ball.Show(name);
            return ball.Node;
        });
        return seconds =>
        {
            road(seconds);
            for (int i = 0; i < balls.Length; i++)
            {
                float phase = Maths.Repeat(seconds * 1.25f - 0.13f * i, 1), x = (i - (balls.Length - 1) / 2f) * (Size + 14);
                balls[i].Rect.AnchoredPosition = new(x, -60 + Hop * 4 * phase * (1 - phase));
                balls[i].LocalAngles = new(0, Turn * seconds, 0);
            }
        };
    }

    /// <summary>One song's cover in a light that turns, and its stars one by one.</summary>
    Action<float> Song(Spot spot)
    {
        var road = Road(ball: false);
        var light = Node.Rays("Light", Color.Hex(0xFFB3D9, 0.16f)).Place(Anchor.Centre, 0, 40, 0, 0).Node;
        var cover = CoverOf(spot.songs.FirstOrDefault() ?? "", 560).Place(Anchor.Centre, 0, 10, 560, 560);
        var stars = Node.Stars("Stars", 170).Place(Anchor.Centre, 0, -430);
        return seconds =>
        {
            road(seconds);
            light.LocalAngles = new(0, 0, 8 * seconds);
            float grown = Ease.OutBack.At(Maths.Clamp01(seconds / 0.6f));
            cover.LocalScale = new(grown + 0.015f * MathF.Sin(seconds * MathF.Tau / 0.8f));
            int earned = Math.Clamp((int)(seconds / 1.2f), 0, 3);
            stars.Show(earned);
            for (int i = 0; i < stars.Stars.Length; i++)
                stars.Stars[i].Node.LocalScale = new(1 + 0.6f * MathF.Exp(-5 * Math.Abs(seconds - 1.2f * (i + 1))));
        };
    }

    Action<float> Road(bool ball)
    {
        float now = 0;
        Node.AddChild("Evening").Place(Anchor.Top, 0, Lift, Sunset.Width, Sunset.Height)
            .Add(new Sunset { Ball = ball ? 1 : 0, Clock = () => Head + now, FillsWindow = true });
        return seconds => now = seconds;
    }

    Node CoverOf(string song, float size)
    {
        var cover = Content.Load<Texture>($"songs/{song}/cover-512");
        return Node.Art($"Cover{song}", 44, cover).Place(Anchor.Centre, 0, 0, size, size).Node;
    }
}
