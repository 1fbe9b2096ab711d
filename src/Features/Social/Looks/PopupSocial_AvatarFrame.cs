/*
 * Lets the player try on a portrait and a frame and save them. Tapping a tile runs Select in its
 * panel, which previews the look, remembers it and marks the tile through LookPanel; Save then
 * passes both choices to Wear. OnLoad has to fill the panels first. A choice survives a new load,
 * because the panels keep it while Rewind takes away just the marker and the scroll position;
 * Forget drops it after a refusal.
 */
namespace Quorvel.Game.Social;

/// <summary>The choice of portrait and frame.</summary>
public sealed class PopupSocial_AvatarFrame : SocialPopup<PopupSocial_AvatarFrame>
{
    public UIAvatar uiAvatar = null!;
    public UIFrame uiFrame = null!;
    public Label lName = null!, lDes = null!, lTime = null!;
    public Social_AvatarPanel pAvatar = null!;
    public Social_FramePanel pFrame = null!;

    public void Save()
    {
        if (PopupStageManager.isWaiting || !HomeWays.IsOnline()) return;
        // A refused portrait ends the saving before the frame is looked at.
        if (!Wear(pAvatar, pAvatar.iAvatarSelected, AvatarManager.Instance.GetAvailable, ScriptLocalization.msg_avatar_is_not_unlocked)) return;
        if (!Wear(pFrame, pFrame.iframeSelected, FrameManager.Instance.GetAvailable, ScriptLocalization.msg_frame_is_not_unlocked)) return;
        ShowWorn();
        Messages.Send(nameof(EventName.LoadProfile.LoadProfileLocal));
        Notifier.Tell(ScriptLocalization.success, true, ShortToast);
    }

    protected override void OnShown()
    {
        pAvatar.OnLoad();
        pFrame.OnLoad();
        ShowWorn();
    }

    private void ShowWorn()
    {
        var avatar = AvatarManager.Instance.Get(CachePvp.CurrentAvatar, CachePvp.Code);
        avatar.OnSet(uiAvatar);
        LookPanel.Tell(avatar, lName, lDes, lTime);
        uiFrame.Show(CachePvp.CurrentFrame);
    }

    /// <summary>
    /// True lets the saving go on: nothing was chosen, or the look was available and has been
    /// selected. GetAvailable gives 0 for a locked look; a FacebookAvatar is selected without
    /// asking.
    /// </summary>
    private static bool Wear(LookPanel panel, ILook? look, Func<int, int> available, string refusal)
    {
        if (look is null or FacebookAvatar || available(look.ID) != 0)
        {
            look?.Select();
            return true;
        }

        Notifier.Tell(refusal, false);
        // Or it would be refused again with every other choice.
        panel.Forget();
        return false;
    }
}

/// <summary>A page of tiles with a marker on the chosen one, which stays chosen when the popup closes without saving.</summary>
public abstract class LookPanel : Behaviour
{
    /// <summary>
    /// Height given to the details. From a bottom of 0, opening them puts the tiles 296 / 2 = 148
    /// lower, which offsets the rise of the view's middle.
    /// </summary>
    private const float RoomForDetails = 296;

    public Label lName = null!, lInfo = null!, lTime = null!;
    public ScrollView scrollView = null!;
    public SceneObject selectIcon = null!, Details = null!;

    private LookView? _chosen;

    /// <summary>Nothing is chosen any more.</summary>
    public abstract void Forget();

    public static void Tell(ILook look, Label name, Label info, Label time)
    {
        look.NameSet(name);
        look.InfoSet(info);
        look.TimeSet(time);
    }

    protected void Mark(ILook look, LookView view, float height)
    {
        Tell(look, lName, lInfo, lTime);
        // The old tile is released before the new one is set, so tapping the chosen tile again
        // leaves it selected.
        _chosen?.Get<Button>()?.Selected = false;
        (_chosen = view).Get<Button>()?.Selected = true;
        // As a child of the tile, the marker scrolls along with it.
        selectIcon.SetParent(view.Object, keepWorldPlace: false);
        (selectIcon.LocalPosition, selectIcon.Active) = (new Vector2(0, height), true);
        // The room is made once; later taps must not shift the tiles again.
        if (Details.Active) return;
        // They take room from the tiles, and must not cover the one that was tapped. The view's middle rises; the tiles must not go with it.
        scrollView.PutContentAt(scrollView.Rows.LocalPosition - new Vector2(0, (RoomForDetails - (scrollView.Bottom ?? 0)) / 2));
        (Details.Active, scrollView.Bottom) = (true, RoomForDetails);
        scrollView.BringToMiddle(view.Object);
    }

    protected void Unmark()
    {
        _chosen?.Get<Button>()?.Selected = false;
        selectIcon.Active = false;
    }

    /// <summary>
    /// Shows the texts of the kept choice without its marker; Save would still use that choice.
    /// </summary>
    protected void Rewind(ILook? kept)
    {
        if (kept != null) Tell(kept, lName, lInfo, lTime);
        Unmark();
        scrollView.ResetPosition();
    }
}

/// <summary>All portraits.</summary>
public sealed class Social_AvatarPanel : LookPanel
{
    private const float MarkerHeight = 38;

    public UIAvatar avatarProfile = null!;
    public Grid grid = null!;
    public SceneObject uiAvatarPrefab = null!;

    /// <summary>
    /// Tiles are reused between loads: missing ones are added, surplus ones hidden.
    /// </summary>
    private readonly List<UIAvatar> uiAvatars = [];

    public IAvatar? iAvatarSelected { get; private set; }

    public void OnLoad()
    {
        var manager = AvatarManager.Instance;
        manager.Pad("create_avatar", GetType());
        // Unlocking comes before the locks are drawn below, or a portrait earned just now would
        // still look locked.
        manager.UnlockEarned(GetType());
        // OfType drops a missing Facebook portrait; the rest are ordered by ID.
        var entries = manager.GetMyAvatar().Prepend(AvatarManager.GetMyFaceBookAvatar()).OfType<IAvatar>().OrderBy(avatar => avatar.ID).ToList();
        while (uiAvatars.Count < entries.Count) uiAvatars.Add(grid.Object.AddChildKeepState(uiAvatarPrefab).Need<UIAvatar>());
        for (var i = 0; i < uiAvatars.Count; i++) uiAvatars[i].Object.Active = i < entries.Count;
        foreach (var (avatar, view) in entries.Zip(uiAvatars))
        {
            avatar.OnSet(view);
            view.Lock(avatar is not FacebookAvatar && manager.GetAvailable(avatar.ID) == 0);
            // Set again on loading, because the same tile may now stand for another portrait.
            view.Tapped = () => Select(avatar, view);
        }
        grid.Arrange();
        Rewind(iAvatarSelected);
    }

    public void Select(IAvatar avatar, UIAvatar view)
    {
        (iAvatarSelected = avatar).OnSet(avatarProfile);
        Mark(avatar, view, MarkerHeight);
    }

    public override void Forget()
    {
        iAvatarSelected = null;
        Unmark();
    }
}

/// <summary>All frames, by their groups.</summary>
public sealed class Social_FramePanel : LookPanel
{
    private const float MarkerHeight = 48;
    private const int PerLine = 4;

    public UIFrame uiFrameProfile = null!;
    public Table table = null!;
    public SceneObject uiGFramePrefab = null!, uiFramePrefab = null!;

    private readonly List<(IFrame Frame, UIFrame View)> uiFrames = [];

    public IFrame? iframeSelected { get; private set; }

    public void OnLoad()
    {
        var manager = FrameManager.Instance;
        manager.Pad("create_frame", GetType());
        manager.UnlockEarned(GetType());
        // Frames are built on the first load that finds none and then kept; later loads renew
        // their locks.
        if (uiFrames.Count == 0) Array.ForEach(manager.gFrames, AddGroup);
        foreach (var (frame, view) in uiFrames) view.Lock(manager.GetAvailable(frame.ID) == 0);
        table.Arrange();
        Rewind(iframeSelected);
    }

    public void Select(IFrame frame, UIFrame view)
    {
        (iframeSelected = frame).OnSet(uiFrameProfile);
        Mark(frame, view, MarkerHeight);
    }

    public override void Forget()
    {
        iframeSelected = null;
        Unmark();
    }

    private void AddGroup(GFrame group)
    {
        var block = table.Object.AddChildKeepState(uiGFramePrefab).Need<UIGFrame>();
        foreach (var frame in group.frameId.Select(FrameManager.Instance.Get))
        {
            var view = block.Object.AddChildKeepState(uiFramePrefab).Need<UIFrame>();
            frame.OnSet(view);
            view.Tapped = () => Select(frame, view);
            block.Set(view);
            // Remembered so that OnLoad can renew the lock of this tile.
            uiFrames.Add((frame, view));
        }
        // Rounds up to whole lines: 5 frames give (5 + 3) / 4 = 2, and 4 give 1.
        block.Set((group.frameId.Length + PerLine - 1) / PerLine);
        block.Set(LocalizationManager.GetTranslation("name_frame_group_" + group.gFrameId));
        block.Refresh();
    }
}
