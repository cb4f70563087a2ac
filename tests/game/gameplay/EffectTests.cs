/*
 * Drives the visual effects of a run by hand and checks the numbers they leave behind. The scene
 * tests build their nodes inside Isolated.Run, step the engine with Headless so that components
 * start, then call the static delegate AudioSpectrum.spectrumValues with a made-up spectrum and
 * read back materials and scales. Components subscribe to that delegate themselves, so a step has
 * to come before the first call. The theories on the multiplier and the blur need no scene and
 * call their objects directly.
 */
using Quillon.AppEvents;

namespace Quillon.Tests;

public class EffectTests
{
    /// <summary>
    /// Band n holds n/100, so a value read back tells which band it came from: 0.06 is band 6. The
    /// 64 entries end at 0.63.
    /// </summary>
    static readonly float[] Rising = [.. Enumerable.Range(0, 64).Select(band => band / 100f)];

    [Fact]
    public void The_fader_darkens_then_calls_back_unless_it_is_switched_off() => Isolated.Run(() =>
    {
        var image = new Node().Add(new Image { Enabled = false });
        var fader = image.Node.Add(new Fader { faderImg = image, speed = 2 });
        int calls = 0;
        Headless.Step();
        Utils.EventAsync(new InvokeFaderEvent(() => calls++));
        Headless.Step(15);
        // With speed 2 the fade takes about half a second, so 15 steps reach half the alpha. The
        // 17 further steps pass the end, where the callback has run once and the image is off
        // again.
        Assert.Equal(0.5f, image.Alpha, 0.04f);
        Headless.Step(17);
        Assert.Equal((1, false), (calls, image.Enabled));

        Utils.EventAsync(new InvokeFaderEvent(() => calls++));
        // Switching the fader off drops the fade that was just asked for: 40 steps would be enough
        // to finish it, yet calls stays at 1.
        fader.Enabled = false;
        Headless.Step(40);
        Assert.Equal((1, false), (calls, image.Enabled));
    });

    [Fact]
    public void Wave_strips_move_to_other_bands_by_stage_and_take_complete_tuning_only() => Isolated.Run(() =>
    {
        // minBands has two entries for three strips of the material and is ignored, which is why
        // the first reading is 0.02 and not 0.09. maxBands has three and is taken.
        Constants.waveFXData = new() { minBands = [9, 9], maxBands = [6, 7, 80] };
        var strip = new Node().Add(new WaveStrip { SharedMaterial = new() });
        var waves = strip.Node.Add(new GameWaveFX { topWave = strip, bottomWave = strip });
        Headless.Step();
        Assert.Equal([0.02f, 0.35f, 0.4f], Heard());

        // The first rises at once, the second falls slowly, the third lies beyond the spectrum.
        waves.OnLevelChanged(9);
        // Band 6 gives 0.06. The second value heads from 0.35 for band 7 and loses 0.0005 in one
        // update. Band 80 is past the 64 entries, so the third keeps 0.4.
        Assert.Equal([0.06f, 0.3495f, 0.4f], Heard());

        float[] Heard()
        {
            // Each call of Heard is itself one spectrum update, so the second reading lies exactly
            // one update after the first.
            AudioSpectrum.spectrumValues!(Rising);
            return [.. WaveStrip.BandNames.Select(name => MathF.Round(strip.SharedMaterial!.GetFloat(name), 4))];
        }
    });

    [Fact]
    public void The_round_equaliser_feeds_its_bars_and_rings_until_it_is_switched_off() => Isolated.Run(() =>
    {
        var ring = new Node().Add(new SpriteView { SharedMaterial = new() });
        var round = ring.Node.Add(new CWaveEffect
        {
            equalizer = ring,
            bandIndices = [5, 50],
            waveData = [new() { sprite = ring }]
        });
        Headless.Step();
        round.OnLevelChanged(1);
        AudioSpectrum.spectrumValues!(Rising);
        Assert.Equal(0.9f + 0.3f * 0.42f, ring.Node.LocalScale.Y, 4);
        Assert.Equal(0.5f, ring.SharedMaterial!.GetFloat("_Band1"));

        round.Enabled = false;
        // A delegate is null when nobody is subscribed, so this proves that the effect took its
        // handler off.
        Assert.Null(AudioSpectrum.spectrumValues);
    });

    [Fact]
    public void Beat_bars_are_widest_at_half_the_range_with_the_low_bands_farthest() => Isolated.Run(() =>
    {
        var root = new Node();
        var bar = new Node { LocalScale = new(0, 1, 0), Angles = new(90, 0, 0) }.Add<BeatBar>().Node;
        List<Node> sides = [root.AddChild("Left"), root.AddChild("Right")];
        root.Add(new BeatEffectHolder
        {
            beatParents = sides,
            beatObj = bar,
            powVal = 2,
            distBet = 0.5f,
            scaleSpeed = 90,
            maxSizeX = 2
        });
        Headless.Step();
        // Four values make four bars a side, laid out in reverse: the last, 1/6, stands at Z 0
        // with width 1, and the first, 0.5, at 4.5 with width 1.5. Both 0 and the out-of-range 7
        // give no width.
        AudioSpectrum.spectrumValues!([0.5f, 0, 7, 1 / 6f]);
        foreach (var side in sides)
        {
            Assert.Equal([(0, 1), (1.5f, 0), (3, 0), (4.5f, 1.5f)],
                side.Children.Select(node => (MathF.Round(node.LocalPosition.Z, 3), MathF.Round(node.LocalScale.X, 3))));
        }
    });

    /// <summary>
    /// The share decides between moderate and hard at multiplier 1, where 0.5 already counts as
    /// hard. At 0 even a share of 0.9 stays simple.
    /// </summary>
    [Theory]
    [InlineData(0, 0.9f, ThemeType.simple)]
    [InlineData(1, 0.49f, ThemeType.moderate)]
    [InlineData(1, 0.5f, ThemeType.hard)]
    [InlineData(2, 0, ThemeType.beast)]
    [InlineData(5, 0, ThemeType.quillon)]
    public void The_multiplier_sets_the_intensity(int multiplier, float share, ThemeType level)
    {
        var effects = new VFXController();
        effects.OnMultiplierAdded(share, multiplier);
        Assert.Equal(level, effects.curTheme);
    }

    /// <summary>
    /// A reach of 10 on two pixels averages just those two. Reach 0 returns the picture untinted,
    /// while a tint of 0.5 is applied twice, 0.5 × 0.5 = 0.25. In the last row the lone 1 counts a
    /// third at index 1, a quarter at 2 and 3, and nothing at 0.
    /// </summary>
    [Theory]
    [InlineData(new[] { 0f, 1 }, 10, 1, new[] { 0.5f, 0.5f })]
    [InlineData(new[] { 0f, 1, 0.4f }, 1, 1, new[] { 0f, 1, 0.4f })]
    [InlineData(new[] { 1f }, 10, 0.5f, new[] { 0.25f })]
    [InlineData(new[] { 1f, 0 }, 0, 0.5f, new[] { 1f, 0 })]
    [InlineData(new[] { 0f, 0, 1, 0 }, 2, 1, new[] { 0f, 0.333f, 0.25f, 0.25f })]
    public void The_blur_smears_a_row_and_tints_it_in_both_passes(float[] row, int reach, float tint, float[] expected)
    {
        Texture? blurred = null;
        var picture = Texture.FromPixels(row.Length, 1, [.. row.Select(grey => new Color(grey, grey, grey))]);
        // FastBlur works in steps and hands over its result in the final MoveNext, the one that
        // returns false; at each earlier pause there must be no result yet.
        var steps = new BlurTextureCreator { tintColor = tint }.FastBlur(picture, reach, 1, result => blurred = result);
        while (steps.MoveNext()) Assert.Null(blurred);
        Assert.Equal(expected, blurred!.GetPixels().Select(pixel => pixel.G), (a, b) => Math.Abs(a - b) < 0.005f);
    }
}
