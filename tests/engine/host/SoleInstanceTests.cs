/*
 * Checks that a data folder belongs to one claimant at a time. Claim returns a holder to the first
 * caller and null to later ones, whose command line goes to the first one's callback instead.
 * Disposing the holder frees the folder again.
 */
using System.Collections.Concurrent;

namespace Kite.Tests;

public class SoleInstanceTests
{
    [Fact]
    public void Only_the_first_gets_the_folder_and_hears_of_the_others()
    {
        using var root = new TempFolder();
        using var heard = new BlockingCollection<string>();
        string folder = root.File("data");
        Directory.CreateSymbolicLink(root.File("link"), root.Path);
        using (SoleInstance.Claim(folder, "", heard.Add))
        {
            foreach (string line in (string[])["quillon://open?type=playSong&songID=105", "", "ಹಾಡು"])
            {
                // Shells end the name of a folder so, and it may be reached by a link.
                Assert.Null(SoleInstance.Claim(root.File("link/data/"), line, heard.Add));
                // The line may arrive after Claim has returned, so the test waits for it.
                Assert.True(heard.TryTake(out string? arrived, TimeSpan.FromSeconds(20)));
                Assert.Equal(line, arrived);
            }
        }
        SoleInstance.Claim(folder, "", heard.Add)!.Dispose();
    }

    [Theory]
    [InlineData(0)]
    [InlineData(60)]
    public void A_program_that_is_about_to_end_hands_its_folder_over(float seconds)
    {
        using var folder = new TempFolder();
        string path = folder.Path;
        Isolated.Run(() =>
        {
            // Throws if it is called, since a program about to quit should not be handed any more
            // lines.
            var first = SoleInstance.Claim(path, "", _ => throw new("Nobody answers any more."));
            if (seconds > 0) Engine.QuitAfter(seconds);
            else Engine.Quit();
            // The folder is still held when the second Claim begins, so that call has to wait
            // about a second for it instead of returning null.
            Task.Delay(1000).ContinueWith(_ => first!.Dispose());
            Assert.NotNull(SoleInstance.Claim(path, "quillon://open", _ => { }));
        });
    }
}
