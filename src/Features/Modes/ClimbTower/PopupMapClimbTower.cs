/*
 * Shows the current world's floors as rows of pooled rooms and lets the player enter one, look up
 * the rules or give up. PopupMapClimbTower fills the labels, makes sure there is map data and then
 * turns the map on; that enables MapController, which spawns a UINodeControl for each room. The
 * nodes read their rooms from QuibCacheGame and compare their floor with client.floor, the number
 * of floors won. Counted from 0, that number is also the floor to be played next.
 */
using System.Collections;

namespace Quorvel.Game.Modes;

/// <summary>The map of the world that is being climbed, with the tokens, the health and the way to give up.</summary>
public sealed class PopupMapClimbTower : BasePopup<PopupMapClimbTower>
{
    private const float FloorHeight = 150, SecondsForServer = 3;
    private const int FirstFloorScrolled = 1, LastFloorScrolled = 6;

    public Label lWorld = null!, lTreasure = null!, lFountain = null!, lToken = null!, lRevive = null!;
    public Label[] lFloors = [];
    public ProgressBar health = null!;
    public ScrollView scrollView = null!;
    public SceneObject panelMoreInfo = null!, loading = null!;
    public MapController map = null!;

    /// <summary>Percent of a plain room's tokens.</summary>
    private static int MoreInTreasure => WrapperClimbTower.NumTokenRewardAfterOverRoom is var tokens
        ? 100 * tokens[(int)ClimbTowerRoomType.Treasure] / tokens[(int)ClimbTowerRoomType.Normal] - 100 : 0;

    /// <summary>
    /// The first floor gives 0, the fourth 450, and the sixth and those above it 750, where the
    /// scrolling ends.
    /// </summary>
    public static float ScrollOf(int floor) => (Math.Clamp(floor, FirstFloorScrolled, LastFloorScrolled) - 1) * FloorHeight;

    protected override void OnEnable()
    {
        lTreasure.Text = ScriptLocalization.info_receive_more.Replace("%{num_or_percent}", PercentText.Of(MoreInTreasure))
            .Replace("%{item}", ScriptLocalization.item_name_token);
        lFountain.Text = ScriptLocalization.info_heal_HP.Replace("%{item}", ScriptLocalization.item_name_token)
            .Replace("%{percent}", PercentText.OfShare(PopupClimbFountain.Share));
        // The first life is no revive, so one is taken off.
        lRevive.Text = ScriptLocalization.msg_notice_num_revive.Replace("%{num_revive}", $"{ClimbTowerRules.Lives - 1}");
        // The map stays off until ShowMap has its data, because enabling it is what spawns the
        // rooms. Without a running tower it remains hidden.
        panelMoreInfo.Active = map.Object.Active = false;
        // The health below is cast to float first, as a whole-number division would lose the
        // fraction.
        if (WrapperClimbTower.Running is not { client: var run }) return;
        (lWorld.Text, lToken.Number, health.Value) = ($"{ScriptLocalization.world} {run.worldProcess + 1}/2", run.token,
            (float)run.hp / WrapperClimbTower.MaxHp);
        // Numbers run on through the worlds: with worldProcess 1 the first label reads MAX_FLOOR +
        // 1.
        foreach (var (floor, label) in lFloors.Index()) label.Number = run.worldProcess * QuibCacheGame.MAX_FLOOR + floor + 1;
        _ = Run(ShowMap(run.floor));
    }

    public void OnClickMoreInfo() => panelMoreInfo.Active = !panelMoreInfo.Active;

    public void OnClickGiveUp()
    {
        if (!PopupStageManager.isWaiting && WrapperClimbTower.Running is { } tower)
            ModeScreens.Popup<PopupNoticeClimbTower>()?.SetContent($"{ScriptLocalization.msg_give_up}\n{tower.EndOfClimb}",
                $"{ScriptLocalization.no}!", ScriptLocalization.confirm, GiveUp).ShowPopup();
    }

    public override void OnClickBtnBack()
    {
        if (HomeWays.IsBusy) return;
        SoundManager.PlayClickButton();
        ModeScreens.Popup<PopupClimbTower>()?.ShowPopupRemoveStack(0);
    }

    private static void GiveUp()
    {
        // The climb may have ended while the question was open; then just the lobby is shown.
        if (WrapperClimbTower.Running is { IsClimbing: true } tower) tower.SetGameLoseOrGiveUp();
        ModeScreens.Popup<PopupClimbTower>()?.ShowPopupRemoveStack(1);
    }

    /// <summary>A map that is absent or damaged is waited for a moment, and then drawn anew.</summary>
    private IEnumerator ShowMap(int floor)
    {
        if (loading.Active = !QuibCacheGame.GetClientMapData().HasRoomOn(floor))
        {
            QuibCacheGame.GetStatusMap();
            // Ends when the request is no longer pending or after three seconds. Real time is
            // counted, so a slowed or paused game clock does not prolong the wait.
            for (var waited = 0f; QuibCacheGame.IsMapAskedFor && waited < SecondsForServer; waited += Time.RealDelta) yield return null;
            // Checked again after the wait, so that a map which has arrived is kept and not drawn
            // anew.
            if (!QuibCacheGame.GetClientMapData().HasRoomOn(floor)) _ = QuibCacheGame.InitMap();
        }

        (loading.Active, map.Object.Active) = (false, true);
        // Leaves a frame between filling the map and placing the scroll.
        yield return null;
        // DragAmount runs against the floors: floor 1 gives 1, floor 4 gives 1 - 450 / 750 = 0.4,
        // and floor 6 or higher gives 0.
        scrollView.DragAmount = new Vector2(0, 1 - ScrollOf(floor) / ScrollOf(LastFloorScrolled));
    }
}

/// <summary>Fills the ten floors with their rooms.</summary>
public sealed class MapController : Behaviour
{
    private const string Pool = "Node";

    public Grid[] listFloor = [];
    public UINodeControl nodePrefab = null!;
    public SceneObject objectSelected = null!, markerPrefab = null!;

    private readonly List<SceneObject> _nodes = [];

    protected override void OnEnable()
    {
        foreach (var (floor, row) in listFloor.Index())
        {
            for (var index = 0; index < QuibCacheGame.GetNumRoomByFloor(floor); index++)
            {
                var node = Pools.Named(Pool).Spawn(nodePrefab.Object, parent: row.Object);
                node.LocalScale = Vector2.One;
                // Pooled nodes may carry an earlier room's state, so each is given its place anew.
                node.Need<UINodeControl>().Init(floor, index, markerPrefab);
                _nodes.Add(node);
            }

            row.Arrange();
        }

        SetObjectSelected();
    }

    protected override void OnDisable()
    {
        _nodes.ForEach(node => Pools.Return(node));
        _nodes.Clear();
    }

    /// <summary>The Guardian stands beside the last floor that it has won.</summary>
    public void SetObjectSelected()
    {
        // The floor counts wins while the rows start at 0, so the last won row is floor - 1.
        // Before the first win there is none, and the figure is hidden.
        var floor = WrapperClimbTower.Running?.client.floor ?? 0;
        if (objectSelected.Active = floor > 0)
            objectSelected.LocalPosition = objectSelected.LocalPosition with { Y = listFloor[floor - 1].Object.LocalPosition.Y };
    }
}

/// <summary>One room on the map, with the lines to those above that it leads to.</summary>
public sealed class UINodeControl : Behaviour
{
    private const float MarkerScale = 1.2f;

    public Picture sIcon = null!, sType = null!;
    public SceneObject sLock = null!, sEffect = null!;

    /// <summary>From the furthest left to the furthest right.</summary>
    public SceneObject[] lines = [];

    /// <summary>
    /// Held by nodes on the floor to be played next, and returned to the pool when the node is
    /// disabled.
    /// </summary>
    private SceneObject? _marker;
    private int _floor, _index;

    public NodeInfo? nodeInfo { get; private set; }

    private static int Reached => WrapperClimbTower.Running?.client.floor ?? 0;

    protected override void OnEnable() => Listen(MessageID.REMOVE_ROOM, _ => LoadData());

    protected override void OnDisable()
    {
        // A marker that has been destroyed or now hangs under another object is not this node's to
        // return.
        if (_marker.Alive() && _marker.Parent == Object) Pools.Return(_marker);
        _marker = null;
    }

    public static bool CheckLongerUpFloor(int numThis, int numUp) => numUp < numThis;

    /// <summary>The ending of a kind's pictures; none for a kind without a badge.</summary>
    public static string? BadgeOf(int type) => (ClimbTowerRoomType)type switch
    {
        ClimbTowerRoomType.Fountain => "fountain", ClimbTowerRoomType.ItemReward => "reward", ClimbTowerRoomType.Treasure => "treasure", _ => null,
    };

    public void Init(int floor, int index, SceneObject marker)
    {
        (_floor, _index) = (floor, index);
        // Comes before the marker, which depends on the nodeInfo loaded here.
        LoadData();
        if (floor != Reached || nodeInfo == null) return;
        _marker = Pools.Named("Node").Spawn(marker, parent: Object);
        (_marker.LocalPosition, _marker.LocalScale) = (Vector2.Zero, new Vector2(MarkerScale));
    }

    public void LoadData()
    {
        nodeInfo = QuibCacheGame.GetNode(_floor, _index);
        // With two floors active and three won, floors up to index 5 are open and index 6 is
        // locked.
        sLock.Active = _floor > Reached + QuibCacheGame.NUM_FLOOR_ACTIVE;
        // Missing, locked and already passed rooms show no badge.
        var badge = nodeInfo == null || sLock.Active || _floor < Reached ? null : BadgeOf(nodeInfo.type);
        if (sEffect.Active = sType.Object.Active = badge != null) sType.Sprite = $"item-map-{badge}";
        // The order matters: a missing room looks disabled even on a passed floor, and the last
        // floor turns purple just while it is not yet passed.
        sIcon.Sprite = nodeInfo == null ? "icon-room-disable" : _floor < Reached ? "icon-room-passed" : _floor == WrapperClimbTower.MAX_INDEX_FLOOR
            ? "icon-room-purple" : "icon-room";
        sIcon.Tint = Colour.White.WithAlpha(nodeInfo == null ? 0.5f : 1);
        DrawLines();
    }

    public void OnClick()
    {
        if (!Presses.MayAct()) return;
        // No refusal means that the room exists and lies on the floor to be played, which is why
        // nodeInfo can be used below without a check.
        var refusal = nodeInfo == null ? ScriptLocalization.msg_room_not_available
            : _floor < Reached ? ScriptLocalization.msg_room_completed
            : _floor > Reached ? ScriptLocalization.msg_complete_previous_room : null;
        if (refusal != null) Notifier.Tell(refusal, clickSuccess: false);
        else ModeScreens.Popup<PopupLevelPrepareClimbTower>()?.InitNode(nodeInfo!).ShowPopupReplace(canBack: true);
    }

    private void DrawLines()
    {
        foreach (var line in lines) line.Active = false;
        if (nodeInfo == null || sLock.Active || _floor == WrapperClimbTower.MAX_INDEX_FLOOR) return;
        var (here, above) = (QuibCacheGame.GetNumRoomByFloor(_floor), QuibCacheGame.GetNumRoomByFloor(_floor + 1));
        // Links to rooms that do not exist above get no line.
        foreach (var next in nodeInfo.nextNodeList.Where(next => QuibCacheGame.GetNode(_floor + 1, next) != null))
        {
            lines.ElementAtOrDefault(next - _index + (CheckLongerUpFloor(here, above) ? 3 : above - here == 3 ? 4 : 2))?.Active = true;
            // With three more rooms above, the first existing link decides the single line.
            if (above - here == 3) return;
        }
    }
}
