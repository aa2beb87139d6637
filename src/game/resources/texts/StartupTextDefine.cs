/*
 * Numbers the texts of the start screen, as keys into the table that StartupTextConfigMgr loads.
 * StartupText.Of also reads these constants by reflection: where the table gives no text, it
 * builds the message from the constant's name. So the names reach the player, and a public field
 * here has to be an int constant: reading the raw value of anything else throws, and another
 * number type never equals the id.
 */
namespace Holm.Game;

/// <summary>The rows of content/startup/texts.csv.</summary>
public static class StartupTextDefine
{
    /// <summary>
    /// Takes one argument, which tells the cases apart: 1 for a reply without content, 2 for one
    /// that can't be read.
    /// </summary>
    public const int ID_STARTUP_CHECK_UPDATE_JSON_ERROR = 1001;
    public const int ID_STARTUP_CHECK_UPDATE_TIMEOUT = 1002;
    public const int ID_STARTUP_CHECK_UPDATE_WWW_ERROR = 1003;
    public const int ID_STARTUP_GAME_ETNERING = 1004;
    public const int ID_STARTUP_UPDATE_ASSET_DOWNLOAD_FAILED = 1005;
    /// <summary>
    /// Filled with i * 100 / count before the file is counted as done: four files show 0, 25, 50
    /// and 75.
    /// </summary>
    public const int ID_STARTUP_UPDATE_ASSET_INSTALL_PROGRESS = 1006;
    public const int ID_STARTUP_UPDATE_ASSET_SUCCESS = 1007;
    public const int ID_STARTUP_UPDATE_CRC_CHECK_FAILED = 1008;
    /// <summary>
    /// Without a table row this reads "update write failed: " and the path.
    /// </summary>
    public const int ID_STARTUP_UPDATE_WRITE_FAILED = 1009;
    public const int ID_STARTUP_UPDATE_EXTRACT_DOWNFILE_FAILED = 1010;
    public const int ID_STARTUP_UPDATE_READ_LOCAL_FAILED = 1011;
    public const int ID_STARTUP_UPDATE_READ_LOCAL_FAILED_NO_ERRORCODE = 1012;
    public const int ID_STARTUP_ASSETVER_INIT_FAILED = 1013;
    public const int ID_STARTUP_ASSET_UPDATE = 1014;
    public const int ID_STARTUP_ASSET_UPDATE_FAILED = 1015;
    public const int ID_STARTUP_UPDATE_NEED_RESTART = 1016;
    public const int ID_STARTUP_ASSET_UPDATE_INFO = 1017;
    public const int ID_STARTUP_VERSION_INFO = 1018;
    public const int ID_STARTUP_CHECK_UPDATE = 1019;
    public const int ID_STARTUP_CHECK_UPDATE_CONTENT = 1020;
    public const int ID_STARTUP_CHECK_UPDATE_CONTENT_FAILED = 1021;
    public const int ID_STARTUP_CHECK_UPDATE_JSON_DETAIL = 1022;
    public const int ID_STARTUP_UPDATE_FINISH = 1023;
    public const int ID_STARTUP_DOWNLOAD_PROG_PAUSE = 1024;
    public const int ID_STARTUP_DOWNLOAD_PROG_PROGRESS = 1025;
    public const int ID_STARTUP_DOWNLOAD_PROG_START = 1026;
    public const int ID_STARTUP_DOWNLOAD_PROG_SUCCESS = 1027;
    public const int ID_STARTUP_DOWNLOAD_PROG_WAIT = 1028;
    public const int ID_STARTUP_ENTER_GAME_FAILED = 1029;
    public const int ID_STARTUP_FIND_SDCARD_FAILD = 1030;
    public const int ID_STARTUP_DOWNLOAD_PROG_FAILED = 1031;
    public const int ID_STARTUP_PREPARE_FAILED = 1032;
    public const int ID_STARTUP_TXT_DOWNINFO = 1033;
    public const int ID_STARTUP_CHECK_VERSION_FAILED = 1034;
    public const int ID_STARTUP_DECOMPRESS_FAILED = 1035;
    public const int ID_STARTUP_CHECKCRC_FAILED = 1036;
    public const int ID_STARTUP_UNCOMPRESS_RES = 1037;
    /// <summary>
    /// The numbers jump from 1037 to 1044. They are table keys, so closing the gap would part these
    /// constants from their rows.
    /// </summary>
    public const int ID_STARTUP_CONFIRM = 1044;
    public const int ID_STARTUP_CANCEL = 1045;
    public const int ID_STARTUP_DIALOG_TITLE = 1046;
    public const int ID_STARTUP_HELP = 1047;
    public const int ID_STARTUP_PREPARING = 1048;
    public const int ID_STARTUP_BUNDLES_FAILED = 1049;
    public const int ID_STARTUP_PERSIST_LIST_FAILED = 1050;
    public const int ID_STARTUP_READ_INDEX_FAILED = 1051;
    public const int ID_STARTUP_NOT_SIGNED = 1052;
    public const int ID_STARTUP_LISTED_TWICE = 1053;
}
