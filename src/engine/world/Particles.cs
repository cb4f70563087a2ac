namespace Kite;

/// <summary>Two values between which one is drawn at random.</summary>
public readonly record struct Between(float Least, float Most)
{
    public static implicit operator Between(float value) => new(value, value);

    public float Draw() => Dice.Range(Least, Most);
}

/// <summary>
/// Small pictures that fly off from its object, shrink and fade. They live in the object's space and start with its colour.
/// </summary>
public sealed class Particles : Drawable
{
    record struct Particle(Vector3 Place, Vector3 Velocity, float Size, float Life, float Angle, Color Color, float Age = 0);

    static readonly List<Particles> Running = [];

    /// <summary>How many appear at once when it starts, and how many a second after that.</summary>
    public int Burst;
    public float Rate;

    /// <summary>For how long new ones appear, unless it loops.</summary>
    public float Seconds = 1;
    public bool Loops;
    public bool PlaysWhenShown = true;
    public int MaxCount = 200;

    /// <summary>The size of the box in which they appear.</summary>
    public Vector3 Source;

    /// <summary>How far along their way they appear, so that a burst does not begin as one blot.</summary>
    public float HeadStart;

    /// <summary>They fly off along the direction plus a random point of the ellipsoid with the spread's radii.</summary>
    public Vector3 Direction;
    public Vector3 Spread = Vector3.One;
    public Between Speed = 1, Life = 1, Size = 0.1f;
    public Vector3 Gravity;

    /// <summary>Carries them all along, in units a second.</summary>
    public Vector3 Wind;

    /// <summary>The share of their speed that they lose in a second.</summary>
    public float Drag;

    /// <summary>Radians a second, either way round.</summary>
    public float Spin;

    /// <summary>Their size at the end as a share of that at the start.</summary>
    public float EndSize = 0.3f;

    /// <summary>Each takes one of these times the start colour, if there are any.</summary>
    public Color[] Palette = [];

    /// <summary>A soft spot, if none is given.</summary>
    public Texture? Texture;

    readonly List<Particle> alive = [];
    float played, owed;
    bool isEmitting;

    static Particles() => Engine.At(Phase.Particles, StepAll);

    /// <summary>Raised when no more appear and the last one is gone.</summary>
    public event Action? Finished;

    public bool IsPlaying { get; private set; }

    public int Count => alive.Count;

    public void Play()
    {
        if (isEmitting && Loops) return;
        (played, owed, isEmitting, IsPlaying) = (0, 0, true, true);
        Emit(Burst);
    }

    /// <summary>Lets some appear at once around a point of its own space, whether it plays or not.</summary>
    public void Emit(int count, Vector3 around = default)
    {
        IsPlaying |= count > 0;
        for (; count > 0 && alive.Count < MaxCount; count--)
        {
            var way = Direction + Vector3.Normalize(InCube() + new Vector3(1e-6f)) * Spread;
            var color = Palette.Length == 0 ? Tint : Tint * Dice.Pick(Palette);
            float angle = Spin == 0 ? 0 : Dice.Range(-MathF.PI, MathF.PI);
            alive.Add(new(around + InCube() * Source + way * HeadStart, way * Speed.Draw(), Size.Draw(), Life.Draw(), angle,
                color));
        }
    }

    /// <summary>No more appear; those in flight live on unless they are cleared.</summary>
    public void Stop(bool clear = false)
    {
        isEmitting = false;
        if (clear) alive.Clear();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        Running.Add(this);
        alive.EnsureCapacity(MaxCount);
        if (PlaysWhenShown) Play();
    }

    protected override void OnDisabled()
    {
        base.OnDisabled();
        Running.Remove(this);
        Stop(clear: true);
        IsPlaying = false;
    }

    protected override void Draw(Painter painter, in Lens lens)
    {
        var own = lens.For(Node);
        var picture = Texture.OrNull() ?? Texture.Glow;
        foreach (var particle in alive)
        {
            if (!own.Sees(particle.Place)) continue;
            float t = particle.Age / particle.Life;

            // They swell at first, while they are still so close that they would melt into one.
            float radius = particle.Size / 2 * Math.Min(0.4f + 4 * t, float.Lerp(1, EndSize, t)) * own.Scale(particle.Place);
            painter.Stamp(picture, own.Project(particle.Place), new(radius),
                particle.Color.WithAlpha(particle.Color.A * (1 - t * t * t)),
                particle.Angle * (1 + Spin * particle.Age / MathF.PI));
        }
    }

    // From the back, since a listener may hide the effect that has just finished.
    static void StepAll()
    {
        for (int i = Running.Count - 1; i >= 0; i--)
            if (i < Running.Count && Running[i].IsPlaying) Running[i].Advance(Time.Delta);
    }

    void Advance(float seconds)
    {
        for (int i = alive.Count - 1; i >= 0; i--)
        {
            var particle = alive[i];
            particle.Age += seconds;
            particle.Velocity = particle.Velocity * MathF.Exp(-Drag * seconds) + Gravity * seconds;
            particle.Place += (particle.Velocity + Wind) * seconds;
            if (particle.Age < particle.Life) alive[i] = particle;
            else alive.RemoveAt(i);
        }

        played += seconds;
        if (isEmitting)
        {
            owed += Rate * seconds;
            Emit((int)owed);
            owed %= 1;
            isEmitting = Loops || Rate > 0 && played < Seconds;
        }
        if (isEmitting || alive.Count > 0) return;
        IsPlaying = false;
        Finished?.Invoke();
    }

    static Vector3 InCube() => new(Dice.Range(-0.5f, 0.5f), Dice.Range(-0.5f, 0.5f), Dice.Range(-0.5f, 0.5f));
}
