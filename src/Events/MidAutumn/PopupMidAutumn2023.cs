using MidAutumn2023;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The festival's popup: oven, lantern, exchange and shop. Who comes for the first time is told what has happened.</summary>
public sealed class PopupMidAutumn2023 : SeasonPopup<PopupMidAutumn2023>
{
    public Conversation conversation = null!;

    protected override string EndTag => WrapperMidAutumn2023.GetTag(SeasonEvent.EndLabel);

    protected override void OnEnable()
    {
        base.OnEnable();

        // It was left in the middle of a line.
        conversation.Object.Active = false;
    }

    public override System.Collections.IEnumerator OnShowPopup()
    {
        QuorvelFirebaseLogger.LogEnterEvent(nameof(TypeEvent.MidAutumn));
        yield return base.OnShowPopup();
        if (Center.Instance.Get<WrapperMidAutumn2023>() is { client.isDoneTutorial: false } festival) Tell(festival);
    }

    public override void OnCountDown(long seconds) =>
        lCountDown.Text = seconds > 0 ? ScriptLocalization.end_in.WithRedTime(seconds) : ScriptLocalization.msg_event_ended;

    public void OnClickMission()
    {
        if (Presses.MayAct()) PopupRegistry.Current?.GetPopup<PopupMidAutumnMission>()?.ShowPopup();
    }

    public void OnClickLeaderboard()
    {
        if (Presses.MayAct())
            PopupRegistry.Current?.GetPopup<PopupMidAutumnLeaderboard>()?.SetTypeLeaderboard((int)LeaderboardType.mid_autumn, EndTag).ShowPopup();
    }

    private void Tell(WrapperMidAutumn2023 festival) =>
        conversation.InitConversation(ScriptLocalization.conversation_mid_autumn_1, ScriptLocalization.conversation_mid_autumn_2,
            ScriptLocalization.conversation_mid_autumn_3, ScriptLocalization.conversation_mid_autumn_4, ScriptLocalization.conversation_mid_autumn_5)
            .StartConversation(festival.DoTutorial, null);
}

/// <summary>Holds the missions of the day.</summary>
public sealed class PopupMidAutumnMission : BasePopup<PopupMidAutumnMission>;

/// <summary>The festival's missions; every step pays fire and red beans.</summary>
public sealed class MidAutumnMissionGenerator : StagedMissionList<WrapperMidAutumn2023>
{
    private readonly List<MidAutumnMissionSheetSource> _rows = [.. MidAutumnMissionSheetSource.GetDictionary().Values];

    protected override Why_SourceSink Why => Why_SourceSink.EventMission;

    protected override RewardInfo[] RewardsOf(int index) =>
        [new(ItemTypeEnum.ItemFire, _rows[index].list_Reward[0]), new(ItemTypeEnum.ItemRedBean, _rows[index].list_Reward[1])];

    protected override List<StagedMission> ReadMissions() => _rows.ConvertAll(row => new StagedMission(row.key_translation, row.sprite_key, row.list_Quantity,
        HasBadge: false, HasNumeral: false, MissionReach.IsOpen(row.NAME_ID)));

    protected override (int Stage, int Progress) StandOf(WrapperMidAutumn2023 owner, int index) =>
        (owner.client.stageMission[index], owner.client.progressMission[index]);

    protected override bool CanClaim(WrapperMidAutumn2023 owner, int index) => owner.MissionUpdate(index) == 1;

    protected override void CountClaim(WrapperMidAutumn2023 owner, int index, string term) => owner.ClaimMission(index, term);
}

/// <summary>The festival in the column of events.</summary>
public sealed class UIEMidAutumn2023 : UIEBase
{
    protected override void OnWake() => tagCount = WrapperMidAutumn2023.GetTag(SeasonEvent.EndLabel);
}

/// <summary>A red dot of the festival: it counts Mission, Lantern, Ads, Cook0 to Cook3 or ClaimCake0 to ClaimCake3.</summary>
public sealed class MidAutumnNotify : Notify<WrapperMidAutumn2023>;
