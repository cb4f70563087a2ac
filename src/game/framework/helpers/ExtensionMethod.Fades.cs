using System.Collections;

// Routines that let things grow and fade.
public static partial class ExtensionMethod
{
    /// <summary>Scales the node along the curve for a second.</summary>
    public static IEnumerator PopUp(Node trans, Curve curve)
    {
        for (float time = 0; time <= 1;)
        {
            time += Time.Delta;
            trans.LocalScale = new Vector3(curve.Evaluate(time));
            yield return null;
        }
    }

    /// <inheritdoc cref="PopUp"/>
    public static IEnumerator PopDown(Node trans, Curve curve) => PopUp(trans, curve);

    /// <summary>Shows a picture or text, blends its alpha, and then leaves it shown or hides it.</summary>
    public static IEnumerator FadeImage(Element image, float min, float max, float speed, bool status)
    {
        image.Node.Active = true;
        image.Alpha = min;
        for (float factor = 0; factor < 1;)
        {
            yield return Wait.EndOfFrame;
            factor += Time.Delta * speed;
            image.Alpha = Maths.Lerp(min, max, factor);
        }
        image.Node.Active = status;
    }

    /// <summary>Lets a sprite of the world vanish.</summary>
    public static IEnumerator FadeSpriteRenderer(SpriteView sprite, float speed)
    {
        for (float factor = 0; factor < 1;)
        {
            yield return Wait.EndOfFrame;
            factor += Time.Delta * speed;
            sprite.Color = sprite.Color with { A = Math.Max(0, 1 - factor) };
        }
    }
}
