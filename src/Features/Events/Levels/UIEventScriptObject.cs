/*
 * Keeps the title, sprites and rewards of each event's level popups and puts them on screen. The
 * template's array becomes a static dictionary, keyed by event, at first use, and the getters read
 * from that. Popups come in through Dress, which checks that the event is known; the getters
 * themselves throw for an unknown one.
 */
namespace Quorvel.Game.Events;

/// <summary>How one event's level popups look.</summary>
[SettingsGroup]
public sealed class UIEventInformation
{
    public TypeEvent Event;

    /// <summary>A term, or the title itself.</summary>
    public string lTitle = "";
    [PictureName] public string sTitleName = "", sFrameNamePrepare = "", sFrameNameComplete = "";
    public Reward[] dictRewards = [];
}

/// <summary>The looks of all events with levels, from the template of this name.</summary>
public sealed class UIEventScriptObject : Behaviour
{
    private static Dictionary<TypeEvent, UIEventInformation>? _uIEventDictionary;

    public UIEventInformation[] uIEventDictionary = [];

    /// <summary>
    /// Built once and then kept, so entries added to the array later are not found. Two entries for
    /// the same event make ToDictionary throw.
    /// </summary>
    public static Dictionary<TypeEvent, UIEventInformation> UIEventDictionary =>
        _uIEventDictionary ??= Templates.Get(nameof(UIEventScriptObject)).Need<UIEventScriptObject>().uIEventDictionary.ToDictionary(looks => looks.Event);

    public static bool CheckInDictionary(TypeEvent type) => UIEventDictionary.ContainsKey(type);

    public static string GetLabelNameTitle(TypeEvent type) => ILCollection_2020.GetNameMission(UIEventDictionary[type].lTitle);

    public static string GetSpriteNameTitle(TypeEvent type) => UIEventDictionary[type].sTitleName;

    public static string GetSpriteNameFramePrepare(TypeEvent type) => UIEventDictionary[type].sFrameNamePrepare;

    public static string GetSpriteNameFrameComplete(TypeEvent type) => UIEventDictionary[type].sFrameNameComplete;

    public static List<RewardInfo> GetListItemInfo(TypeEvent type) => [.. UIEventDictionary[type].dictRewards.Select(reward => (RewardInfo)reward)];

    /// <summary>False, and a line in the log, for an event that has no looks.</summary>
    internal static bool Dress(TypeEvent type, Label title, Picture picture, Picture? frame, Func<TypeEvent, string> frameOf)
    {
        // Returns before anything is touched, so the popup keeps the title and pictures it had.
        if (!CheckInDictionary(type))
        {
            Log.Error("========================= UI Event Null ============================");
            return false;
        }

        title.Text = GetLabelNameTitle(type);
        // The single = is meant: it shows or hides the picture and tests the same value. An empty
        // name hides it and leaves its sprite alone.
        if (picture.Object.Active = GetSpriteNameTitle(type).Length > 0) picture.Sprite = GetSpriteNameTitle(type);
        if (frame != null && (frame.Object.Active = frameOf(type).Length > 0)) frame.Sprite = frameOf(type);
        return true;
    }
}
