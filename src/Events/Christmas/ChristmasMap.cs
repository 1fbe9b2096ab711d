/*
 * Runs the Christmas map, from choosing a level to flying it. XM_MapAdapter supplies the rows and
 * wires each XM_LevelItem: a click on the item selects it, and its start button opens the prepare
 * popup. That popup calls back PrepareLevel for its texts and LoadLevel to pay and start. In
 * between, the chosen level is kept in the wrapper's levelPlay.
 */
using Simple;

namespace Quorvel.Game.Events;

/// <summary>One level on an event's map.</summary>
public sealed record XM_LevelData(int level, bool lockable);

/// <summary>Christmas's seven levels: which are open, which is chosen, and the way into it.</summary>
public sealed class XM_MapAdapter : SimpleSerializedBehaviour, IMapAdapter<XM_LevelItem, XM_LevelData>
{
    public List<XM_LevelItem> node = [];

    private readonly EMap<XM_LevelItem, XM_LevelData, XM_MapAdapter> map = new();

    /// <summary>
    /// May be null in spite of the mark; OnEnable tests for that before it builds the map.
    /// </summary>
    private static WrapperChristmas _xmas => Center.Instance.Get<WrapperChristmas>()!;

    public static void PrepareLevel(PopupPrepareEvent popup) =>
        popup.SetLabelObjective([ChristmasRules.Rescued.Term, "msg_rescue_ring"]).SetSpriteRescue(_xmas.levelPlay switch
        {
            5 => "Xmas_Icon_Hard_Level",
            6 => "Xmas_Icon_Gift_Bag",
            7 => "Xmas_Icon_Hell_Level",
            _ => "Xmas_Icon_Normal_Level",
        });

    public static void LoadLevel()
    {
        if (EventScreens.TellsEnd(_xmas)) return;
        // The play is paid for here, when the level starts; the CanPlay checks before it take
        // nothing.
        if (_xmas.PayPlay()) PlayGame();
        else EventScreens.Refuse(ScriptLocalization.not_enough_currency);
    }

    protected override void OnEnable()
    {
        if (_xmas == null) return;
        map.Set(this).Set(node).Load(1, WrapperChristmas.Levels);
        // Progress can pass the last level: with seven levels, a progress of 8 selects level 7.
        map.Select(Math.Min(_xmas.client.level, WrapperChristmas.Levels));
    }

    /// <summary>
    /// With a progress of 3, level 3 is open and level 4 locked.
    /// </summary>
    public XM_LevelData Load(int level) => new(level, _xmas.client.level < level);

    public void Display(XM_LevelItem node, XM_LevelData data)
    {
        node.Set(data.lockable);
        node.Set(data.level);
        (node.OnClick, node.OnClickStart) = (() => map.Select(node), () => Prepare(data.level));
    }

    private static void Prepare(int level)
    {
        if (!_xmas.CanPlay) return;
        // Must come before the popup is built, since PrepareLevel, LoadLevel and PlayGame read the
        // level from levelPlay.
        _xmas.SetLevelPlay(level);
        PopupRegistry.Current?.GetPopup<PopupPrepareEvent>()?.SetTypeEvent(TypeEvent.Christmas, ReloadPopupEnum.LevelEventChristmas)
            .SetActionLoadLevel(LoadLevel).SetActionPrepareLevel(PrepareLevel).SetLevel(level).ShowPopup();
    }

    private static void PlayGame() => IEventLevels.Fly(TypeEvent.Christmas, $"ChristmasLevel{_xmas.levelPlay}");
}

/// <summary>A level on Christmas's map; the chosen one carries the button that starts it.</summary>
public sealed class XM_LevelItem : Behaviour, INode
{
    public SceneObject btnStart = null!, goLock = null!;
    public Picture sLevel = null!;
    /// <summary>
    /// Click compares this with the player's progress, while Set(int) changes just the picture; the
    /// two must name the same level.
    /// </summary>
    public int levelIndex;

    private bool onSelect, lockable;

    public Action? OnClick { get; set; }
    public Action? OnClickStart { get; set; }

    private static WrapperChristmas wrapper => Center.Instance.Get<WrapperChristmas>()!;

    /// <summary>
    /// Stores the lock, shows or hides its picture, and gives the number the opposite, so that one
    /// of the two is visible.
    /// </summary>
    public void Set(bool isLocked) => sLevel.Object.Active = !(goLock.Active = lockable = isLocked);

    public void Set(int level) => sLevel.Sprite = $"UI5_Event_Xmas_Level_Num_{level}";

    public void Select() => btnStart.Active = onSelect = Object.Need<Button>().Selected = true;

    public void Deselect() => btnStart.Active = onSelect = Object.Need<Button>().Selected = false;

    public void Click()
    {
        if (wrapper.client.level < levelIndex)
        {
            EventScreens.Refuse(ScriptLocalization.msg_not_unlock_yet);
            return;
        }

        // The chosen level is started by its own button, so another click on it does nothing.
        if (onSelect || lockable) return;
        SoundManager.PlayClickButton();
        if (!Presses.MayAct()) return;
        if (wrapper.CanPlay) OnClick?.Invoke();
        else EventScreens.Refuse(ScriptLocalization.not_enough_currency);
    }

    public void StartGame()
    {
        if (Presses.MayAct()) OnClickStart?.Invoke();
    }
}
