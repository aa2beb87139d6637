/*
 * Takes feedback and photos over the web, serves the photos, and tells the player how to reach the
 * service. Each web call is first counted against the account's daily limit in Sent. An uploaded
 * photo is checked, named by its hash and written; its address is returned, and Heads later
 * accepts it if HasPhoto finds the file. When the folder grows past MostBytes, MakeRoom deletes
 * files and takes photos from players through Heads.
 */
using System.Security.Cryptography;
using System.Text.Json;
using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Http;

namespace Holm.Server;

/// <summary>What players send to those who run the game: feedback, photos, and the wish to be in touch. The first two become files in the data folder.</summary>
internal sealed partial class Support : Feature
{
    /// <summary>
    /// The slashes at both ends let Photos serve as web folder, as start of each address and as
    /// folder below the data folder.
    /// </summary>
    private const string FeedbackFile = "feedback.jsonl",
        Photos = "/photos/";
    /// <summary>
    /// The form may be 4096 bytes larger than the largest photo, which leaves room for what
    /// surrounds it.
    /// </summary>
    private const int Megabyte = 1 << 20,
        MostPhotoBytes = Megabyte,
        MostFormBytes = MostPhotoBytes + 4096,
        MostFeedbackLetters = 1000,
        MostFeedbackBytes = 10 * Megabyte;

    // Of an account, in a day.
    private const int MostPhotos = 10,
        MostFeedback = 10;

    /// <summary>
    /// The cast comes before the multiplication, because 2048 megabytes would already overflow an
    /// int.
    /// </summary>
    private long MostBytes => (long)World.Options.Limits.PhotoMegabytes * Megabyte;

    /// <summary>
    /// The 32 digits are the 16 bytes of hash that KeepPhoto uses. The pattern lets no further
    /// slash or dots into a path, and \z, unlike $, also refuses a line break at the end.
    /// </summary>
    [GeneratedRegex(@"^/photos/[0-9a-f]{32}\.(png|jpg)\z")]
    private static partial Regex PhotoAddress { get; }

    public override void Route(Routes routes)
    {
        routes.On<CSVipServiceRecordReq, CSVipServiceRecordReq>(RecordContact);
        // Raised before it is compared, so the tenth call of the day passes and the eleventh is
        // refused.
        routes.WebOfAccount("/feedback", 0, call => Refuse.If(++SentToday(call).Feedback > MostFeedback, Why.DailyLimit), KeepFeedback);
        routes.WebOfAccount("/upload", MostFormBytes, call => Refuse.If(++SentToday(call).Photos > MostPhotos, Why.DailyLimit), KeepPhoto);
        routes.WebFolder(Photos, ServePhoto);
    }

    /// <summary>
    /// The pattern is tested first, so no other text from a request reaches the disk.
    /// </summary>
    public bool HasPhoto(string address) => PhotoAddress.IsMatch(address) && File.Exists(FileOf(address));

    public override void OnEnter(Player player)
    {
        // Without a row there is no service to name, and nothing is sent.
        if (Tables.All<ServiceContactConfig>() is not [var row, ..])
            return;
        var contact = new CSNotifyVipServiceCfg
        {
            UseQQ = (row.Url == "").ToFlag(),
            Url = row.Url,
            QQ = row.Number != 0 ? row.Number : player.Number,
        };
        // Filled after contact exists, since the texts quote its QQ, which is the player's own
        // number if the row has none.
        contact.NoticeCnt = contact.NoticeList.Fill(
            row.Notices.Where(notice => notice.Title != "")
                .Select(notice => new CSVipServiceNoticeEntry
                {
                    Title = notice.Title,
                    ShowText = notice.Text.Replace("#NUMBER", $"{contact.QQ}", StringComparison.Ordinal),
                })
        );
        player.Push(contact);
        Tell(player);
    }

    private void RecordContact(Player player, CSVipServiceRecordReq request, CSVipServiceRecordReq reply)
    {
        var state = player.State<State>();
        // The first time is kept; later requests don't move it.
        if (state.RecordTime == 0)
            state.RecordTime = Clock.Now;
        player.Reply();
        Tell(player);
    }

    private object? KeepFeedback(WebCall call)
    {
        var file = new FileInfo(FileOf(FeedbackFile));
        // Measured before the entry is added, so the file can pass the limit by one entry.
        Refuse.If(file.Exists && file.Length > MostFeedbackBytes, Texts.Server.FeedbackFull);
        if (call["Content"].Length is 0 or > MostFeedbackLetters)
            return null;
        var entry = new
        {
            time = Clock.Now,
            uin = call.Number("uin"),
            role = call["RoleName"].Fit(64),
            channel = call["ChannelName"].Fit(64),
            content = call["Content"],
        };
        // One JSON object a line: the serializer escapes line breaks in the content, so an entry
        // can't spread over two.
        File.AppendAllLines(file.FullName, [JsonSerializer.Serialize(entry)]);
        return new { ret = 0 };
    }

    /// <summary>Its name comes from its bytes, never from the sender, so one that many choose is kept once.</summary>
    private object KeepPhoto(WebCall call)
    {
        var bytes = call.Files.GetValueOrDefault("upload_img", []);
        // The kind is judged by the first bytes, whatever the sender calls the file. A missing
        // file gives an empty array, which matches neither case and is refused.
        var ending = bytes switch
        {
            [0x89, (byte)'P', (byte)'N', (byte)'G', ..] => "png",
            [0xFF, 0xD8, 0xFF, ..] => "jpg",
            _ => null,
        };
        Refuse.If(ending == null || bytes.Length > Math.Min(MostPhotoBytes, MostBytes), TextDefine.ID_LABEL_HEAD_CHECK_FAIL);

        // The outer step works on files alone; the inner one, which it returns, may change
        // players' albums.
        return new Errand(() =>
        {
            var address = $"{Photos}{Convert.ToHexStringLower(SHA256.HashData(bytes), 0, 16)}.{ending}";
            // A photo that is there already isn't written again, so it keeps its old time and its
            // place in MakeRoom's order.
            if (!HasPhoto(address))
                Write(FileOf(address), bytes);
            var isFull = ListPhotos().Sum(photo => photo.Length) > MostBytes;
            return () =>
            {
                if (isFull)
                    MakeRoom(address);
                return new { ret = 0, data = new { file = address } };
            };
        });
    }

    private static void Write(string file, byte[] photo)
    {
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        // The draft's name doesn't fit PhotoAddress, so a half-written photo is neither served nor
        // counted.
        var draft = $"{file}.{Guid.NewGuid():N}";
        try
        {
            File.WriteAllBytes(draft, photo);
            XFileUtil.Replace(draft, file);
        }
        finally
        {
            // On a full disk half a photo would take the last room from the saved game.
            File.Delete(draft);
        }
    }

    /// <summary>The oldest photos go that nobody has chosen. If that isn't enough, whoever has most loses his oldest.</summary>
    private void MakeRoom(string newest)
    {
        var photos = ListPhotos()
            .OrderBy(photo => photo.LastWriteTimeUtc)
            .ToDictionary(photo => Photos + photo.Name, photo => photo.Length);
        // What must be freed: with a limit of 100 MB and 103 MB of files, excess starts at 3 MB.
        var (excess, albums) = (photos.Values.Sum() - MostBytes, Use<Heads>().Albums());
        var chosen = albums.SelectMany(album => album.Photos).CountBy(address => address).ToDictionary();
        // The newest is spared because its sender can't have chosen it yet: its address is sent
        // with this reply.
        foreach (var address in photos.Keys.Where(address => address != newest && !chosen.ContainsKey(address)))
            Drop(address);
        while (
            excess > 0
            && albums.MaxBy(album => album.Photos.Sum(address => photos.GetValueOrDefault(address))) is { Photos: [var oldest, ..] } largest
        )
        {
            // The album is shortened too, so that the next MaxBy weighs what is left. The worn
            // photo stands last and so goes last.
            largest.Photos.RemoveAt(0);
            Use<Heads>().Lose(largest.Owner, oldest);
            // A file chosen by three players goes after the third has lost it, and until then
            // excess doesn't shrink.
            if (--chosen[oldest] == 0 && oldest != newest)
                Drop(oldest);
        }

        void Drop(string address)
        {
            if (excess <= 0)
                return;
            excess -= photos.GetValueOrDefault(address);
            // Deleted after the commit, so that the saved state doesn't name a file that is
            // already gone.
            World.Outbox.AfterCommit(() => File.Delete(FileOf(address)));
        }
    }

    /// <summary>
    /// The folder must exist. KeepPhoto sees to that, since by then the photo has been found or
    /// written.
    /// </summary>
    private IEnumerable<FileInfo> ListPhotos() =>
        new DirectoryInfo(FileOf(Photos)).EnumerateFiles().Where(file => PhotoAddress.IsMatch(Photos + file.Name));

    private Sent SentToday(WebCall call)
    {
        var sent = Store.Get<Sent>(call.Number("uin"));
        // The first call on another day starts both counts at 0. The caller raises them on the
        // object returned.
        if (sent.Day != Clock.Today)
        {
            sent.Day = Clock.Today;
            sent.Photos = 0;
            sent.Feedback = 0;
        }
        return sent;
    }

    private Task ServePhoto(HttpContext http) =>
        Versions.Send(http, http.Request.Path.Value is { } address && HasPhoto(address) ? FileOf(address) : null);

    /// <summary>
    /// Join, not Combine: an address starts with a slash, and Combine would then drop the data
    /// folder.
    /// </summary>
    private string FileOf(string address) => Path.Join(World.Options.DataFolder, address);

    private static void Tell(Player player) => player.Push(new CSNotifyVipServiceData { RecordTime = player.State<State>().RecordTime });

    /// <summary>By an account, on its last day of sending.</summary>
    [Saved("Support.Sent")]
    private sealed class Sent
    {
        public int Day,
            Photos,
            Feedback;
    }

    [Saved("Support.State")]
    private sealed class State
    {
        public uint RecordTime;
    }
}
