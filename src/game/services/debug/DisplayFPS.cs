/// <summary>A large red number at the upper left, for scenes in which somebody tries something out.</summary>
public sealed class DisplayFPS : Component
{
    const float m_refreshTime = 0.5f, Side = 256;

    Label label = null!;
    int m_frameCounter;
    float m_timeCounter;

    public static void AddTo(Node parent)
    {
        var label = parent.Text("Rate", "0", TextStyle.Number.Sized(80).In(Color.Hex(0xFF0000)) with { Align = Anchor.TopLeft });
        label.Place(Anchor.TopLeft, 0, 0, Side, Side).Node.Add(new DisplayFPS { label = label });
    }

    protected override void OnStep()
    {
        if (m_timeCounter < m_refreshTime)
        {
            m_timeCounter += Time.Delta;
            m_frameCounter++;
            return;
        }
        label.Text = $"{(int)(m_frameCounter / m_timeCounter)}";
        (m_frameCounter, m_timeCounter) = (0, 0);
    }
}
