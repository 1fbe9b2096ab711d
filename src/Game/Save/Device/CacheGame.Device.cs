namespace Quorvel.Game.Save;

/// <summary>Values of this machine and of the first run.</summary>
public static partial class CacheGame
{
    public const string KEY_VALUE_BUTTONSKILL = "Value_Position_ButtonSkill";

    /// <summary>Set by the home screen on Saturdays and Sundays while the double weekend is on.</summary>
    public static bool isWeekend { get; set; }

    /// <summary>No login was ever stored here.</summary>
    public static bool isClearDataOrFirstInstall { get; private set; }

    /// <summary>On which side of the screen the skills are.</summary>
    public static int ValueColtrolButtonSkill
    {
        get => Prefs.GetInt(KEY_VALUE_BUTTONSKILL, 1);
        set => Prefs.SetInt(KEY_VALUE_BUTTONSKILL, value);
    }

    public static void VerifyData() => isClearDataOrFirstInstall = !AntiCheat.HasKey("pvp_id");

    /// <summary>Height by width.</summary>
    public static float GetRatioScreen() => Prefs.GetFloat("RatioScreen", View.ScreenSize.Y / View.ScreenSize.X);

    public static void SetRatioScreen(float ratio) => Prefs.SetFloat("RatioScreen", ratio);

    /// <summary>How much harder the server made a level; 1 is as designed.</summary>
    public static float GetValueLevelModifiServer(int level) => Prefs.GetFloat(KeptText.Of("DoKhothaydoimoileveltusever", level), 1);

    public static void SetValueLevelModifiServer(int level, double coeff) => Prefs.SetFloat(KeptText.Of("DoKhothaydoimoileveltusever", level), (float)coeff);

    /// <summary>Friend requests that need no red dot any more.</summary>
    public static List<string> GetListAddFriendSeen()
    {
        var seen = StoredJson.Read<List<string?>>("list_add_friend_seen", Prefs.GetText("list_add_friend_seen")) ?? [];
        return [.. seen.OfType<string>()];
    }

    public static void SetListAddFriendSeen(List<string> list) => Prefs.SetText("list_add_friend_seen", StoredJson.Write(list));
}
