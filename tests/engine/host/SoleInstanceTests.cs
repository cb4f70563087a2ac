using System.Collections.Concurrent;

namespace Kite.Tests;

public class SoleInstanceTests
{
    [Fact]
    public void Only_the_first_gets_the_folder_and_hears_of_the_others()
    {
        using var folder = new TempFolder();
        using var heard = new BlockingCollection<string>();
        using (SoleInstance.Claim(folder.Path, heard.Add))
        {
            Assert.ThrowsAny<IOException>(() => SoleInstance.Claim(folder.Path, heard.Add));
            foreach (string line in (string[])["quillon://open?type=playSong&songID=105", "", "ಹಾಡು"])
            {
                Assert.True(SoleInstance.Call(folder.Path, line));
                Assert.True(heard.TryTake(out string? arrived, TimeSpan.FromSeconds(20)));
                Assert.Equal(line, arrived);
            }
        }
        SoleInstance.Claim(folder.Path, heard.Add).Dispose();
    }
}
