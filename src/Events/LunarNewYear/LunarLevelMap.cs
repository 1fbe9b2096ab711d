namespace Quorvel.Game.Events;

/// <summary>One of the five lions on a lunar event's screen.</summary>
public sealed class LNY_LevelItem : Behaviour, INode
{
    public SceneObject on = null!, off = null!, selected = null!, level = null!;
    public Label lReward = null!;
    public Picture sReward = null!, sItemFrame = null!;
    public InfoItem info = null!;

    private bool lockable, onSelected;

    public Action? OnClick { get; set; }

    public void Select() => Show(lockable, isSelected: true);

    public void Deselect() => Show(lockable, isSelected: false);

    public void Set(bool isLocked) => Show(isLocked, onSelected);

    public void Set(ItemTypeEnum type, string text) => (info.type, lReward.Text, sReward.Sprite) = (type, text, RewardKinds.Of(type).Picture());

    public void Click()
    {
        if (lockable) EventScreens.Refuse(ScriptLocalization.msg_not_unlock_yet);
        else if (!onSelected) OnClick?.Invoke();
    }

    private void Show(bool isLocked, bool isSelected)
    {
        (lockable, onSelected, Object.Need<Button>().Selected) = (isLocked, isSelected, isSelected);
        off.Active = isLocked;
        level.Active = !isLocked;
        on.Active = !isLocked && !isSelected;
        selected.Active = !isLocked && isSelected;
        sItemFrame.Sprite = isSelected ? "UI5_Trial_ItemFrame_Selected" : "UI5_Trial_ItemFrame_Deselected";
    }
}

/// <summary>The five lions of either lunar event: which are open, what they drop, and which is chosen.</summary>
public sealed class LunarLevelMap : Behaviour, IMapAdapter<LNY_LevelItem, XM_LevelData>
{
    public List<LNY_LevelItem> node = [];

    private readonly EMap<LNY_LevelItem, XM_LevelData, LunarLevelMap> map = new();
    private ILunarEvent _lunar = null!;

    public static void Fly(ILunarEvent lunar) => IEventLevels.Fly(TypeEvent.Lunar, $"LunarLevel{Math.Clamp(lunar.levelPlay, 1, ILunarEvent.Levels)}");

    /// <summary>From the third on a lion sheds one when it is low, besides those that it leaves.</summary>
    public static string TicketsOf(int level) => level == 1 ? "1" : $"{level - 1}-{level}";

    /// <summary>The highest open level is chosen.</summary>
    public void Show(ILunarEvent lunar)
    {
        (_lunar, lunar.ShownAt, lunar.levelPlay) = (lunar, Time.RealNow, Math.Clamp(lunar.HighestLevel, 1, ILunarEvent.Levels));
        map.Set(this).Set(node).Load(1, ILunarEvent.Levels);
        map.Select(lunar.levelPlay);
    }

    public XM_LevelData Load(int level) => new(level, _lunar.HighestLevel < level);

    public void Display(LNY_LevelItem node, XM_LevelData data)
    {
        node.Set(data.lockable);
        node.Set(ItemTypeEnum.LunarTicket, TicketsOf(data.level));
        node.OnClick = () =>
        {
            map.Select(node);
            _lunar.levelPlay = data.level;
        };
    }
}
