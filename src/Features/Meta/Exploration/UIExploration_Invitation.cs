/*
 * Shows the calls for help that friends have sent, one row for each, with ways to see the caller's
 * profile, lend a ship or decline. Every message the widget hears leads to DataBuilder, which
 * makes a new row object for each call and starts the list over. A row draws itself when the list
 * asks through Handle, onto a view taken from the list's pool, so its state lives in the row and
 * not in the view.
 */
using Lindro;

namespace Exploration;

/// <summary>The popup around the friends' calls.</summary>
public sealed class Popup_Exploration_MyInvite : BasePopup<Popup_Exploration_MyInvite>;

/// <summary>The friends' calls: lend a ship, or turn one down.</summary>
public sealed class UIExploration_Invitation : ExplorationWidget
{
    public InfiniteList list = null!;
    public Label lInvitaionOnMax = null!;

    protected override void OnEnable()
    {
        Listen(SCPlayerInfo.Heard, this.OnPlayerInfoCallback);
        Bus.Hear<SCExplorationHelpInvitation>(OnHelpInvitation).Hear<ExplorationInvitation>(_ => DataBuilder());
        DataBuilder();
    }

    private void OnHelpInvitation(SCExplorationHelpInvitation help) => DataBuilder();

    private void DataBuilder()
    {
        // The point is read once and handed to the rows, so a new value shows only after the next
        // build.
        var point = center?.scFriendPoint?.oneHelpPoint ?? 0;
        // Building the list is what counts a call as seen today, even if its row is never scrolled
        // into view.
        foreach (var (call, _) in center?.myInvitations ?? []) SeenToday.Add(call);
        list.itemData = [.. center?.myInvitations.Values.Select(invitation => new LocalExplorationInvitation(invitation, point)) ?? []];
        lInvitaionOnMax.Text = $"{ScriptLocalization.label_invitation.Caption()}{list.itemData.Count}/{center?.maxInvitation ?? 0}";
        list.Init(0);
    }

    /// <summary>A call. One that is gone keeps its row, without buttons, until the list is built anew.</summary>
    public sealed class LocalExplorationInvitation(ExplorationInvitation ivt, int point) : IHandleItem<InfiniteList>
    {
        /// <summary>
        /// Only ever turns from false to true. A rebuild drops it together with its row.
        /// </summary>
        private bool beDeleted;

        public UIInfinityItem Handle(InfiniteList list)
        {
            var item = list.OutItemPool();

            // It can have gone while its row was scrolled away.
            beDeleted |= center?.myInvitations.ContainsKey(ivt.key) != true;
            Fill(item.Object.Need<UIItem_Exploration_Invitation>());
            return item;
        }

        private void Fill(UIItem_Exploration_Invitation view)
        {
            // Three states: lent (a ship is set), open (no ship, call still there) and gone (no
            // ship, call deleted). Only an open call can be declined or answered; a lent one shows
            // its ship, a gone one neither.
            var (isLent, isOpen) = (ivt.aircraft != 0, ivt.aircraft == 0 && !beDeleted);
            view.ShowPlayer(ivt.player, ivt.country, ivt.clanName, isLent ? ivt.starAircraft : ivt.starRequire);
            ExplorationPlayerRow.Bind(view.thisBtn, SendCSPlayerInfo);
            ExplorationPlayerRow.Bind(view.deleteBtn, SendCSDeleteInvitation);
            ExplorationPlayerRow.Bind(view.aircraftBtn, isOpen ? ShowSelectAircraft : null);
            (view.lMissionName.Text, view.lPoint.Text) = (ExplorationCenter.MissionName(ivt.idMission), $"+{point}");
            view.deleteBtn.Object.Active = isOpen;
            view.friendPoint.Active = !isLent;
            view.animation.Object.Active = isLent;
            view.aircraftBtn.Object.Active = isLent || isOpen;
            // Stars count from 1 and ranks from 0, so one star gives rank 0.
            if (isLent) view.animation.Play(HangarShelf.Ships.FramesOf(ivt.aircraft, (Rank)(ivt.starAircraft - 1)));
            // Assigned, not added: a pooled view then reports only to the row drawn on it last.
            view.deleteInvitation = gone =>
            {
                beDeleted |= gone.invitation.Equal(ivt);
                Fill(view);
            };
        }

        private void SendCSPlayerInfo() => ExplorationPlayerRow.AskForProfile(ivt.player);

        /// <summary>
        /// A player without a name is called by his code. The request goes out only from the
        /// callback, and the row itself does not change here.
        /// </summary>
        private void SendCSDeleteInvitation() => InvitationNotice.AskToDecline(string.IsNullOrEmpty(ivt.player.name) ? ivt.player.code : ivt.player.name,
            () => new CSExplorationDeleteInvitation { invitation = ivt }.Send(false));

        private void ShowSelectAircraft() => PopupRegistry.Current?.GetPopup<Popup_Exploration_SelectAircraft>()?.Set(ivt).ShowPopup();
    }
}
