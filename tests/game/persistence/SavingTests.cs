/*
 * Pins down how saved state and content are encrypted. The first test rebuilds the expected file
 * by hand from the device's id and compares it with what the saving system wrote, then tries
 * failing and empty saves. The second takes bytes through AESCrypto and back with the pair from
 * ContentCredentials.
 */
using System.Security.Cryptography;
using System.Text;
using Lyr.Data.Saving;

namespace Quillon.Tests;

public class SavingTests
{
    sealed class Unwritable
    {
        /// <summary>
        /// Throws while it is being turned into JSON, so the save fails midway.
        /// </summary>
        public string Text => throw new InvalidOperationException();
    }

    [Fact]
    public void A_file_is_the_records_json_under_a_key_from_the_device() => Isolated.Run(() => BareGame.Play(() =>
    {
        var files = new EncryptedTxtSavingSystem(new AESUserStateEncryptionSystem());
        string path = Path.Combine(Device.DataFolder, "new/folder/file");
        Assert.Null(files.Load<LobbySongsState>(path));
        files.Save(path, new LobbySongsState { lobbySongCardIds = ["Für"], Timestamp = "1" });

        byte[] device = Encoding.UTF8.GetBytes(Device.Id);
        using var aes = Aes.Create();
        aes.Key = SHA256.HashData(device);
        // SHA-256 gives a 32-byte key and MD5 a 16-byte vector, both from the id. Timestamp is set
        // above but is absent from the JSON, and "ü" stays unescaped.
        byte[] expected = aes.EncryptCbc("""{"lobbySongCardIds":["Für"]}"""u8, MD5.HashData(device));
        Assert.Equal(Convert.ToBase64String(expected), File.ReadAllText(path));
        Assert.DoesNotContain(Convert.ToBase64String(aes.Key), File.ReadAllText(Path.Combine(Device.DataFolder, "secrets.json")));

        Assert.ThrowsAny<Exception>(() => files.Save(path, new Unwritable()));
        // The failed save must leave the earlier record readable.
        Assert.Equal(["Für"], files.Load<LobbySongsState>(path)!.lobbySongCardIds);
        files.Save(path, null);
        Assert.Null(files.Load<LobbySongsState>(path));
    }));

    [Fact]
    public void Content_comes_back_only_under_its_own_pair() => Isolated.Run(() => BareGame.Play(() =>
    {
        byte[] song = [1, 2, 3], key = ContentCredentials.Key, salt = ContentCredentials.IV;
        byte[] sealedSong = AESCrypto.AESEncryptBytes(song, key, salt)!;
        Assert.NotEqual(sealedSong, AESCrypto.AESEncryptBytes(song, salt, key));

        Prefs.DeleteAll();
        // The pair is read anew after the preferences are gone, so it must not depend on them.
        Assert.Equal(song, AESCrypto.AESDecryptBytes(sealedSong, ContentCredentials.Key, ContentCredentials.IV));
        // 15 bytes are less than one AES block of 16.
        Assert.Null(AESCrypto.AESDecryptBytes(sealedSong[..15], key, salt));
        BareGame.TakeError("Exception : Unable to read");
        Assert.ThrowsAny<ArgumentException>(() => AESCrypto.AESEncryptBytes(song, key, salt[..7]));
    }));
}
