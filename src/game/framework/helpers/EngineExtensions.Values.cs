namespace Lyr;

// Helpers for angles, colours, texts and lists.
public static partial class EngineExtensions
{
    /// <summary>Brings an angle of up to one turn too much into the range; all in degrees.</summary>
    public static float ClampAngle(float angle, float min, float max)
    {
        if (angle > 180) angle -= 360;
        if (angle < -360) angle += 360;
        if (angle > 360) angle -= 360;
        return Math.Clamp(angle, min, max);
    }

    /// <summary>Turns the node towards the nearest angles within the ranges, each of which is (least, most) in degrees.</summary>
    public static void ClampAngles(this Component component, Vector2 x, Vector2 y, Vector2 z, float inertiaSpeed)
    {
        var node = component.Node;
        var angles = node.Angles;
        var allowed = Maths.FromAngles(new Vector3(
            ClampAngle(angles.X, x.X, x.Y), ClampAngle(angles.Y, y.X, y.Y), ClampAngle(angles.Z, z.X, z.Y)));
        node.Rotation = Quaternion.Lerp(node.Rotation, allowed, Maths.Clamp01(Time.Delta * inertiaSpeed));
    }

    /// <summary>What a ray meets that starts one unit above the node.</summary>
    public static Node? GetRayCastTranasfom(this Node node, Vector3 direction, float distance) =>
        Physics.CastRay(new Ray(node.Position + Vector3.UnitY, direction), Layers.All, distance)?.Node;

    /// <summary>Whether each channel but alpha differs by less than so many hundredths.</summary>
    public static bool ColorCompare(this Color color, Color other, int tolerance)
    {
        return IsNear(color.R, other.R) && IsNear(color.G, other.G) && IsNear(color.B, other.B);

        bool IsNear(float one, float two) => (int)(Math.Abs(one - two) * 100) < tolerance;
    }

    /// <summary>Whether all channels but alpha are equal in whole hundredths.</summary>
    public static bool ColorCompare(this Color color, Color other)
    {
        return Hundredths(color) == Hundredths(other);

        static (int, int, int) Hundredths(Color c) => ((int)(c.R * 100), (int)(c.G * 100), (int)(c.B * 100));
    }

    /// <summary>
    /// The value of the last part of the data that contains the key anywhere: "2" for the key "b" in "a=1;b=2". Empty when
    /// there is none.
    /// </summary>
    public static string GetValueFromString(string data, string key, char dataSeparator, char keySeparator) =>
        data.Split(dataSeparator).LastOrDefault(part => part.Contains(key))?.Split(keySeparator).ElementAtOrDefault(1) ?? "";

    /// <summary>Finds a member by its name, with blanks for "_" and in any case if need be. A number names none.</summary>
    public static bool EnumTryParse<T>(string text, out T value) where T : struct, Enum
    {
        string wanted = text.Replace(' ', '_');
        string[] names = Enum.GetNames<T>();
        string? name = names.Contains(wanted) ? wanted
            : Array.Find(names, name => name.Equals(wanted, StringComparison.OrdinalIgnoreCase));
        value = name is null ? default : Enum.Parse<T>(name);
        return name is not null;
    }

    /// <inheritdoc cref="Utils.Shuffle"/>
    public static void ShuffleMe<T>(this IList<T> list) => Utils.Shuffle(list);

    public static void AddRange<T>(this ICollection<T> target, IEnumerable<T> source)
    {
        foreach (var item in source) target.Add(item);
    }

    /// <summary>Shows a hidden node and hides a shown one.</summary>
    public static void ActiveOrDeactive(this Component component) => component.Node.Active = !component.Node.Active;

    /// <summary>Fades over to a state of the node's animator, unless it plays already.</summary>
    public static void PlayAnimationIfNotPlaying(this Component component, string animation)
    {
        const float FadeSeconds = 0.3f;
        if (component.Node.Get<Animator>() is { } animator && animator.State != animation)
            animator.CrossFade(animation, FadeSeconds);
    }

    /// <summary>Whether the request still runs, has failed or has brought nothing; the last two are logged.</summary>
    public static bool IsRequestNotDone(WebRequest request)
    {
        if (!request.IsDone) return true;
        if (request is { Succeeded: true, Bytes.Length: > 0 }) return false;
        Log.Print($"WWW call to {request.Url} returned {(request.Succeeded ? "no text" : $"an Error : {request.Error}")}",
            LogFilter.Network);
        return true;
    }

    /// <summary>Whether the device has any network, be it without a way to the server.</summary>
    public static bool IsNetReachable() => System.Net.NetworkInformation.NetworkInterface.GetIsNetworkAvailable();
}
