/*
 * Turns the running battle into a request that lets it be played again and checked, and turns a
 * saved file back into what a replay needs. FillCSLevelStartParam gathers the start parameters,
 * the inputs and a snapshot of the results; SaveCurBattleRecord hands these to SaveRecordFile,
 * which packs and writes them. LoadRecordFile goes the other way, through DebugDecode. Failures
 * come back as false or null, so callers must check before they use the data.
 */
namespace Holm.Game;

using Holm.Battle;
using Holm.Exchange;

// What the server needs to play a stage again, and the same as a file for developers.
public sealed partial class BattleCoreSys
{
    /// <summary>
    /// With a limit of 1000 commands, a player's count is logged from 950 on.
    /// </summary>
    private const float NearlyFull = 0.95f;
    /// <summary>
    /// 1,048,576 bytes, allocated anew for each file that is saved.
    /// </summary>
    private const int LargestRecord = 1 << 20;

    /// <summary>
    /// Returns false without touching csParam when no battle is loaded.
    /// </summary>
    public bool FillCsInputData(CSBattleLevelStartParam csParam)
    {
        if (CurrentBattle == null || StartParam == null)
            return false;
        BattleHelper.ConvertInputParamToCsParam(StartParam, CurrentBattle.Context, csParam);
        return true;
    }

    /// <summary>
    /// After false, clientData may be half filled: the start parameters are already in it when
    /// packing the inputs fails. Don't send it then.
    /// </summary>
    public bool FillCSLevelStartParam(CSLevelFinStageClientData clientData)
    {
        if (!FillCsInputData(clientData.StartParam))
            return false;
        var inputs = CurrentBattle!.InputSet;
        var (start, most) = (clientData.StartParam, inputs.GetMaxFrameCmdCnt());
        // Only a warning: the record is still written, and the limit itself is left to the packing
        // below.
        foreach (var (player, count) in inputs.GetFrameDataCnt().Index())
            if (count >= NearlyFull * most)
                DLogger.Warning(
                    "[BattleInputDataCnt warning]: playerIdx:{0}, otherFrameCnt: {1}, maxCnt: {2}, battleTime: {3}, playerCnt:{4}, levelId:{5}, levelLogicType:{6}",
                    player,
                    count,
                    most,
                    GetBattleTime(),
                    start.PlayerCount,
                    start.LevelID,
                    start.LevelLogicType
                );
        // Packs straight into the caller's array, whose length is the limit. DataSize then tells
        // how many of its bytes count, and LoadRecordFile reads no further than that.
        var written = new PbWriteBuf(clientData.InputData.Data, clientData.InputData.Data.Length);
        if (!inputs.ToSerilizeData(written))
        {
            DCrashReport.ReportException("InputSet Failed", "more details in log.", Environment.StackTrace);
            DLogger.Error("save serilize data failed");
            return false;
        }
        clientData.InputData.DataSize = written.position;
        var snap = CurrentBattle.GetCurrSnap();
        BattleHelper.ConvSnap2Cs(snap, clientData.PlayerRunCheckData);
        // Pairs players by their position in both lists and ends with the shorter one.
        foreach (var (own, sent) in snap.m_listPlayerData.Zip(clientData.PlayerRunCheckData.PlayerRunData))
            ReportOverflows(own, sent);
        clientData.BattleVersion = Params.Int(ResDef.FuncIdDef.BattleVersion);
        clientData.LastTime = (uint)GetBattleTime();
        return true;
    }

    /// <summary>
    /// Compares the length of each list in the snapshot with the fixed array meant to carry it.
    /// Twelve entries for an array of ten are reported, ten are not. It only reports; the record
    /// goes out all the same.
    /// </summary>
    private static void ReportOverflows(BattlePlayRuntimeData own, CSBattlePlayerRunData sent)
    {
        Check(nameof(own.m_buildGroupKeyLists), own.m_buildGroupKeyLists.Count, sent.BuildGroupKeyLists);
        Check(nameof(own.m_freqLimitRunData), own.m_freqLimitRunData.Count, sent.FreqLimitList);
        Check(nameof(own.m_unlockGridDataList), own.m_unlockGridDataList.Count, sent.UnlockGridDataList);
        Check(nameof(own.m_gridItemList), own.m_gridItemList.Count, sent.GridItemList);
        Check(nameof(own.m_weaponDamageDatas), own.m_weaponDamageDatas.Count, sent.WeaponDamageDataList);

        static void Check(string list, int count, Array room)
        {
            if (count > room.Length)
                DCrashReport.ReportException(
                    "checkData array not enough!",
                    $"snap {list} Count > checkData Length. snap:{count}. check:{room.Length}",
                    Environment.StackTrace
                );
        }
    }

    /// <summary>Where the file lies; null when there is nothing to save.</summary>
    public string? SaveCurBattleRecord()
    {
        var clientData = new CSLevelFinStageClientData();
        // A replay is turned down before anything is filled, so watching a record never saves
        // another one.
        return !IsVisitMode && FillCSLevelStartParam(clientData) ? SaveRecordFile(clientData) : null;
    }

    /// <summary>One packed request to check a battle, and nothing else.</summary>
    public static string? SaveRecordFile(CSLevelFinStageClientData clientData)
    {
        // An unknown level doesn't stop the save: stage, chapter and difficulty become 0.
        var level = LevelCfgMgr.Instance.GetLevelBaseCfg(clientData.StartParam.LevelID);
        // The first player stands for the whole record, in the request as well as in the file
        // name.
        var role = clientData.StartParam.PlayerData[0].RoleID;
        var record = new CSLevelVerifyBattleReq
        {
            RoleID = role,
            Stage = level?.Stage ?? 0,
            StartParam = clientData.StartParam,
            InputData = clientData.InputData,
            PlayerRunCheckData = clientData.PlayerRunCheckData,
            BattleVersion = clientData.BattleVersion,
            IsBattleFin = clientData.PlayerRunCheckData.IsWin,
        };
        (record.Chapter.ChapterID, record.Chapter.Difficult) = (level?.ChapterID ?? 0, level?.Difficult ?? 0);
        var (written, stack) = (new PbWriteBuf(new byte[LargestRecord], LargestRecord), new PbStack());
        // The pattern keeps the error for the log and enters the block only on failure, so nothing
        // is written to disk then.
        if (record.pack(written, 0, stack) is var error and not PbError.ErrorType.PB_NO_ERROR)
        {
            DLogger.EditorFatal("pack record file failed: {0}, {1}", error, stack.TrackStack());
            return null;
        }
        // Reads the packed bytes back just to have an error logged if they can't be read. The
        // result is dropped, and the file is written either way.
        DebugDecode(written.beginPtr!, written.position);
        var folder = Path.Combine(UserData.folder, "BattleLog");
        var name = $"{clientData.StartParam.LevelID}_{role}_{Time.clock.GetLocalNow():yy-MM-dd_HH_mm_ss}.bin";
        DFileUtil.WriteToFile(folder, name, written.beginPtr!, written.position);
        return Path.Combine(folder, name);
    }

    /// <summary>Null for bytes that are no record.</summary>
    public static CSLevelVerifyBattleReq? DebugDecode(byte[] buff, int length)
    {
        // The length is separate because the buffer can be larger than the record: SaveRecordFile
        // passes its whole buffer with only the written part counted.
        var (record, stack) = (new CSLevelVerifyBattleReq(), new PbStack());
        var error = record.unpack(new PbReadBuf(buff, length), 0, stack);
        if (error == PbError.ErrorType.PB_NO_ERROR)
            return record;
        DLogger.Error("unpack log file faild: {0}, stack:{1}", error, stack.TrackStack());
        return null;
    }

    /// <summary>Opens a record file for a replay; null when it isn't one.</summary>
    public static (StartLevelParam start, BattleParam param, VisitStartParam visit)? LoadRecordFile(string path)
    {
        if (!File.Exists(path))
            return null;
        var bytes = File.ReadAllBytes(path);
        if (DebugDecode(bytes, bytes.Length) is not { } record)
            return null;
        var inputs = new InputFrameSaveData();
        // The inputs were packed on their own before they went into the record, so they need a
        // second unpacking. If it fails, the caller gets null as for any other unreadable file,
        // but no log entry is made here.
        if (
            inputs.unpack(new PbReadBuf(record.InputData.Data, record.InputData.DataSize), 0, new PbStack())
            != PbError.ErrorType.PB_NO_ERROR
        )
            return null;
        // The seed comes from the record, since the replay must draw the same random numbers for
        // its inputs to lead to the same result. IsBattleFin was filled from IsWin on saving, so
        // the last argument is true only if that was 1.
        return (
            BattleHelper.CreateBattleParam(record.StartParam),
            new BattleParam(record.StartParam.RandomSeed),
            new VisitStartParam(
                InputCmdDataSet.FromSaveData(inputs),
                record.PlayerRunCheckData,
                record.StartParam.Fps,
                record.IsBattleFin == 1
            )
        );
    }
}
