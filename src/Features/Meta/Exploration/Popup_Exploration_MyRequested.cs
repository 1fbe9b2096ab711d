/*
 * Lists the calls for ships that the player has sent, with their answers. Each
 * SCExplorationMyRequested message replaces the whole list: every call is paired with its mission,
 * sorted by Place and wrapped in a LocalMyRequested that draws itself when the list asks. A tap on
 * a row asks for that friend's profile, whose answer the popup hears itself.
 */
using Lindro;
using static Exploration.ExplorationCenter;

namespace Exploration;

/// <summary>What became of the player's calls: those that were helped first, those that were turned down last.</summary>
public sealed class Popup_Exploration_MyRequested : SimplePopup<Popup_Exploration_MyRequested>
{
    public InfiniteList list = null!;
    public Label lCurrentOnMax = null!;

    private readonly BusLines _bus = new();

    protected override void OnEnable()
    {
        list.ClearBoard();
        Listen(SCPlayerInfo.Heard, this.OnPlayerInfoCallback);
        _bus.Hear<SCExplorationMyRequested>(OnExplorationMyRequested);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        // The base class cannot reach this private field, so its lines must be closed here or a
        // closed popup would go on hearing messages.
        _bus.HangUp();
    }

    /// <summary>
    /// Compares places alone; the sort is stable, so calls of equal place keep the order in which
    /// they came.
    /// </summary>
    public static int Compair(LocalMyRequested x, LocalMyRequested y) => x.Place.CompareTo(y.Place);

    private void OnExplorationMyRequested(SCExplorationMyRequested calls)
    {
        lCurrentOnMax.Text = $"{ScriptLocalization.label_requested.Caption()}{calls.request.Count}/{calls.maxRequest}";
        // A call whose mission is unknown counts as expired and asks 0 stars. The stars come from
        // the second slot, and are 0 for a mission with one slot.
        list.itemData = [.. calls.request.Select(call => Known?.mission.GetValueOrDefault(call.id) is { } mission
            ? new LocalMyRequested(call, !mission.IsReady(), mission.starRequire.ElementAtOrDefault(1)) : new(call, expired: true, 0))
            .Order(Comparer<LocalMyRequested>.Create(Compair))];
        list.Init(0);
    }

    /// <summary>A call; it has expired when its mission is no longer ready.</summary>
    public sealed record LocalMyRequested(ExplorationRequested requested, bool expired, int star) : IHandleItem<InfiniteList>
    {
        // Of the plate alone: with a lower alpha its words would fade too.
        private static readonly Colour Faded = new(0.4f, 0.4f, 0.4f);

        /// <summary>
        /// An answer outweighs expiry: a denied call whose mission has begun gets 3, not 2. Waiting
        /// calls so stand between the helped and the expired.
        /// </summary>
        public int Place => IsHelped ? 0 : IsDenied ? 3 : expired ? 2 : 1;

        private bool IsHelped => requested.status == REQUEST.Helped;

        private bool IsDenied => requested.status == REQUEST.Denied;

        /// <summary>
        /// The view comes from a pool, so every part that differs between calls is set each time.
        /// </summary>
        public UIInfinityItem Handle(InfiniteList list)
        {
            var item = list.OutItemPool();
            var view = item.Object.Need<UIItem_Exploration_Requested>();
            view.ShowPlayer(requested.player, requested.country, requested.clanName, star);
            (view.lStatus.Text, view.lStatus.Tint) = IsHelped ? (ScriptLocalization.label_helped, new Colour(1, 0.92f, 0.016f))
                : IsDenied ? (ScriptLocalization.denied, new Colour(1, 0, 0)) : (expired ? "" : ScriptLocalization.label_waiting, new Colour(0, 1, 0));
            (view.Sign.Sprite, view.Sign.Tint) = (IsHelped ? "sign_check" : IsDenied ? "sign_cross" : "sign_clock", view.lStatus.Tint);
            // Relies on the status text set above: only an expired call without an answer has
            // none, and its sign is hidden.
            view.Sign.Object.Active = view.lStatus.Text.Length > 0;
            (view.thisBtn.Sprite, view.thisBtn.Tint) = (IsHelped ? "UI5_Target_BG_1" : "UI5_Target_BG_3",
                !IsHelped && (IsDenied || expired) ? Faded : Colour.White);
            view.lMissionName.Text = MissionName(requested.id);
            ExplorationPlayerRow.Bind(view.thisBtn, () => ExplorationPlayerRow.AskForProfile(requested.player));
            return item;
        }
    }
}
