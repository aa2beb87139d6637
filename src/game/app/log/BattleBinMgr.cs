/*
 * Posts the current log file as a web form and reports in the log, and on failure in a tip, how
 * that went.
 */
namespace Holm.Game;

/// <summary>Sends the client's log file to the developers when a battle came out differently than it was recorded.</summary>
public sealed class BattleBinMgr : BaseLogicSys<BattleBinMgr>
{
    public void UploadBattleBin()
    {
        var log = LogSaveMgr.Instance;
        // Lines still in the buffer would be missing from the bytes read next. The warnings below
        // come after the reading, so the upload doesn't hold them.
        LogFile.Flush();
        var file = File.ReadAllBytes(log.FullFileName);
        DLogger.Warning("fullFile is {0}", log.FullFileName);
        DLogger.Warning("File is {0}", log.FileName);
        var form = new WebForm();
        form.Add("upload_file", file, log.FileName, "text/plain");
        DLogger.Warning("start upload client log file");
        DHttpRequest.Request($"https://{BaseConfigInfo.LogUploadHost}/battle_php/upload_file.php", form, OnUploadCallback, 0, true);
    }

    public void OnUploadCallback(CSMsgResult result, string? response)
    {
        // Logged on success too; the tip appears only on an error.
        DLogger.Warning("upload_file response is {0}", response);
        if (result != CSMsgResult.NoError)
            UIManager.ShowTipMsg($"upload client log failed: {result}");
    }
}
