/*
 * Checks that settings and secrets outlast restarts, broken files and failed writes. Reload plays
 * the restart: it drops what is in memory and reads the files in Folder again. A save goes by way
 * of settings.json.new, so tests put half a file or a folder there to stand for a crash or a
 * failing disk. Expected failures land in Errors, which the tests count or clear.
 */
namespace Holm.Engine.Tests;

public sealed class StoredDataTests : EngineTest
{
    [Fact]
    public void Settings_are_there_again_after_a_restart()
    {
        StoredSettings.Set("volume", 0.1f);
        StoredSettings.Set("name", "城墙 \"wall\"");
        StoredSettings.Set("level", -7);
        StoredSettings.Save();
        // Never saved, so Reload has to bring back -7.
        StoredSettings.Set("level", 8);

        // Killed before it saved again, and in the middle of writing.
        File.WriteAllText(Path.Combine(Folder, "settings.json.new"), "{ \"vol");
        StoredSettings.Reload();
        Assert.Equal(
            (0.1f, "城墙 \"wall\"", -7, 3),
            (
                StoredSettings.GetFloat("volume"),
                StoredSettings.GetString("name"),
                StoredSettings.GetInt("level"),
                StoredSettings.GetInt("name", 3)
            )
        );
        StoredSettings.Set("level", 9);
        StoredSettings.Save();
        StoredSettings.Reload();
        Assert.Equal(9, StoredSettings.GetInt("level"));
    }

    [Fact]
    public void What_is_saved_in_the_background_never_overtakes_a_later_save_and_is_tried_again()
    {
        for (var i = 0; i <= 50; i++)
        {
            StoredSettings.Set("level", i);
            StoredSettings.SaveSoon();
        }
        // Up to 51 saves may still be under way here. None of them may write its older level after
        // Save has written 99.
        StoredSettings.Set("level", 99);
        StoredSettings.Save();
        StoredSettings.Reload();
        Assert.Equal(99, StoredSettings.GetInt("level"));

        // A folder in the place of the new file makes each write fail.
        var obstacle = Directory.CreateDirectory(Path.Combine(Folder, "settings.json.new"));
        StoredSettings.Set("level", 100);
        StoredSettings.SaveSoon();
        Assert.True(SpinWait.SpinUntil(() => Errors.Count > 0, TimeSpan.FromSeconds(30)));
        // Save fails as well, but reports it instead of throwing: one error from the background
        // and one from here.
        StoredSettings.Save();
        Assert.Equal(2, Errors.Count);
        Errors.Clear();
        obstacle.Delete();
        // Ending the engine writes what the failed saves left unsaved, with no further Set or
        // Save.
        Engine.Dispose();
        StoredSettings.Reload();
        Assert.Equal(100, StoredSettings.GetInt("level"));
    }

    [Fact]
    public void A_broken_settings_file_is_reported_and_kept()
    {
        // Written before the first use of the settings in this test, as no Reload follows.
        File.WriteAllText(Path.Combine(Folder, "settings.json"), "{ \"a\": ");
        Assert.False(StoredSettings.Has("a"));
        Assert.True(File.Exists(Path.Combine(Folder, "settings.json.broken")));
        Assert.Single(Errors);
        Errors.Clear();
    }

    [Theory]
    [InlineData("settings.json", null)]
    [InlineData("settings.json", "{ \"pass\": \"se")]
    [InlineData("secret.key", null)]
    [InlineData("secret.key", "not it")]
    public void A_lost_or_damaged_file_has_a_spare(string file, string? damage)
    {
        StoredSettings.Set("password", Secrets.Protect("hunter2"));
        StoredSettings.Save();
        // The second save has something new to write, and the spare has to hold the password by
        // then.
        StoredSettings.Set("volume", 3);
        StoredSettings.Save();

        var path = Path.Combine(Folder, file);
        // The second round shows that recovering from the spare doesn't use it up or overwrite it
        // with the damaged file.
        for (var round = 0; round < 2; round++)
        {
            File.Delete(path);
            if (damage != null)
                File.WriteAllText(path, damage);
            StoredSettings.Reload();
            Assert.Equal("hunter2", Secrets.Unprotect(StoredSettings.GetString("password")));
        }
        Errors.Clear();
    }

    [Fact]
    public void A_secret_opens_only_unchanged_and_with_the_same_key()
    {
        var text = Secrets.Protect("hunter2");
        Assert.DoesNotContain("hunter2", text);
        // Protecting the same text twice gives different results, so protected texts can't be
        // compared to find equal secrets.
        Assert.NotEqual(text, Secrets.Protect("hunter2"));
        Assert.Equal("hunter2", Secrets.Unprotect(text));
        // The new ending is still made of Base64 characters; it is the changed content that gives
        // null.
        Assert.Null(Secrets.Unprotect(text[..^8] + "AAAAAAA="));
        Assert.Null(Secrets.Unprotect("hunter2"));
        var key = Path.Combine(Folder, "secret.key");
        if (!OperatingSystem.IsWindows())
            Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(key));
        File.Delete(key);
        // The spare has to go too, or the key would be restored from it. Without both, the old
        // text gives null and doesn't throw.
        File.Delete(Path.Combine(Folder, "secret.spare.key"));
        Assert.Null(Secrets.Unprotect(text));
    }
}
