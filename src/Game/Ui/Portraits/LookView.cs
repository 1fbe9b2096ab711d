namespace Quorvel.Game.Social;

/// <summary>A place for a portrait or a frame, still or moving; as a tile it also has a lock and a badge with days.</summary>
public abstract class LookView : UIHandle
{
    private const float FramesPerSecond = 10;

    public SceneObject? LockMark;

    /// <summary>Its parent is the whole badge.</summary>
    public Label? Days;

    private SpriteInfo[]? _animation;

    /// <summary>What a tap on the tile does.</summary>
    public Action? Tapped { get; set; }

    protected abstract Picture Target { get; }

    protected override void OnUpdate()
    {
        if (_animation != null) Target.Sprite = _animation[(int)(Time.RealNow * FramesPerSecond) % _animation.Length].Name;
    }

    public virtual void Draw(string picture, bool moves)
    {
        _animation = moves ? Sprites.FindFrames(picture + "_") : null;
        Target.Sprite = moves ? picture + "_0" : picture;
    }

    public void Lock(bool isLocked)
    {
        LockMark?.Active = isLocked;
        Target.Tint = isLocked ? new Colour(0.5f, 0.53f, 0.65f) : Colour.White;
    }

    /// <summary>Less than none is for good.</summary>
    public void ShowDays(int day)
    {
        if (Days != null) (Days.Object.Parent!.Active, Days.Text) = (day >= 0, ScriptLocalization.count_days.WithNumber(day));
    }

    public void OnClick() => Tapped?.Invoke();
}

/// <summary>A player's portrait.</summary>
public sealed class UIAvatar : LookView
{
    public Picture avatar = null!;

    /// <summary>Set only while it shows a picture from an address.</summary>
    public string? code { get; set; }

    public string? url { get; set; }

    protected override Picture Target => avatar;

    protected override void OnEnable()
    {
        Listen(nameof(EventName.LoadProfile.RefreshAvatar), OnRefreshAvatar);
        ReNew();
    }

    /// <summary>The still picture, for places that have no view of their own.</summary>
    public static string SpriteOf(string? key) =>
        AvatarManager.Instance.Get(key, null) is QuorvelAvatar known ? known.Key : AvatarManager.Instance.defaultFilter.Key;

    public void Show(string? key, string? owner = null) => AvatarManager.Instance.Get(key, owner).OnSet(this);

    public override void Draw(string picture, bool moves)
    {
        (code, url) = (null, null);
        base.Draw(picture, moves);
    }

    public void OnRefreshAvatar(Message message) => ReNew();

    public void ReNew()
    {
        if (!string.IsNullOrEmpty(code) && !string.IsNullOrEmpty(url)) CacheAvatarManager.Instance.SetImageCached(avatar, url);
    }
}

/// <summary>The frame around a portrait.</summary>
public sealed class UIFrame : LookView
{
    public Picture sprite = null!;

    protected override Picture Target => sprite;

    public void Show(int id) => FrameManager.Instance.Get(id).OnSet(this);
}

/// <summary>One group of frames under its title.</summary>
public sealed class UIGFrame : Behaviour
{
    private const int LineHeight = 150, TitleHeight = 45;

    public Widget widget = null!, widgetBg = null!;
    public Grid table = null!;
    public Label lName = null!;

    public void Set(int lines) => widget.Size = widgetBg.Size = widget.Size with { Y = lines * LineHeight + TitleHeight };

    public void Set(UIFrame frame) => frame.PutUnder(table.Object);

    public void Set(string title) => lName.Text = title;

    public void Refresh() => table.Arrange();
}
