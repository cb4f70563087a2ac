/*
 * Draws the named ball designs on one screen under a temporary folder and saves the picture as
 * "balls".
 */
using Quillon.UI.Kit;

namespace Quillon.Journeys.Balls;

public class Gallery
{
    [Fact]
    public void All()
    {
        using var folder = new TempFolder();
        string data = folder.Path;
        Isolated.Run(() =>
        {
            BallController.RegisterSkins();
            var screen = KitScreens.Show(data, root =>
            {
                root.Backdrop();
                foreach (var (i, name) in BallDesign.Names.Index())
                {
                    // Rows of three: i = 4 gives column 1 and row 1, so x is 0 and y is 360.
                    var ball = BallView.Build(root, name, 300).Place(Anchor.Centre, (i % 3 - 1) * 350, 720 - i / 3 * 360);
                    ball.Show(name);
                }
            });
            Headless.StepSeconds(0.5);
            KitScreens.Save("balls");
        });
    }
}
