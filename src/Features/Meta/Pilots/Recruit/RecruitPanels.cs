/*
 * Drives the two recruitment panels, which differ in what they hand to RecruitPanel: the counter
 * and clock to use, and how to show the model and the time left. While enabled, a panel repaints
 * through OnChanged whenever a WrapperRecruitPilot message arrives. A click goes through Recruit,
 * which checks room and gems, has PilotDeals hire the pilots and passes their ids to
 * PopupPickMePilot.
 */
using Simple;

namespace Quorvel.Game.Meta;

/// <summary>One way to recruit: buttons for one and for ten, the draws until five stars are certain, and a clock.</summary>
public abstract class RecruitPanel(bool isAdvanced, string clock) : SimpleBehaviour
{
    protected const int Ten = 10;

    private const string Yellow = "FFFF00";

    public Label lPriceGem1 = null!, lPriceGem10 = null!, lRecruit1 = null!, lRecruit10 = null!, lCount = null!;

    private readonly ScheduleWatch _watch = new();

    protected static WrapperRecruitPilot? wrapper => Center.Instance.Get<WrapperRecruitPilot>();

    protected override void OnEnable()
    {
        Messenger.Subscribe<WrapperRecruitPilot>(OnChanged);
        (lPriceGem1.Number, lPriceGem10.Number) = (WrapperRecruitPilot.GEM_PER_SPIN, WrapperRecruitPilot.GEM_PER_TEN_SPIN);
        (lRecruit1.Text, lRecruit10.Text) = (ScriptLocalization.pilot_recruit_short + " x1", ScriptLocalization.pilot_recruit_short + " x10");
        // Messages tell only of later changes, so the present model is painted at once. Without a
        // model yet, the panel waits for the first message.
        if (wrapper is { } model) OnChanged(model);
    }

    protected override void OnDisable()
    {
        Messenger.UnSubscribe<WrapperRecruitPilot>(OnChanged);
        _watch.Drop();
    }

    public void OnClickRecruit1() => Recruit(1);

    public void OnClickRecruit10() => Recruit(Ten);

    protected abstract void Show(WrapperRecruitPilot model);

    protected abstract void ShowTime(string left);

    // A new week may begin while the player looks on.
    private void OnChanged(WrapperRecruitPilot model)
    {
        Show(model);
        // With 12 draws counted since the last five-star pilot this gives 38; a five-star draw
        // sets the counter to 0 and the number back to 50.
        var draws = isAdvanced ? model.GetTimeSpinAdvanceLess() : model.GetTimeSpinBasicLess();
        lCount.Text = ScriptLocalization.msg_get_ssr_pilot.Replace("{%r}", nameof(RarityPilot.SSR).MakeColor(Yellow))
            .Replace("{%num_open}", $"{draws}".MakeColor(Yellow));
        _watch.Follow(WrapperRecruitPilot.GetTag(clock), seconds =>
        {
            // At zero or below, the label keeps its last text.
            if (seconds > 0) ShowTime(seconds.ToTime("DD:", "hh:mm:ss"));
        });
    }

    private void Recruit(int count)
    {
        if (!Presses.MayAct() || !PopupStageManager.isTop(typeof(PopupRecruitPilot)) || wrapper is not { } model) return;
        // Room comes before gems, so a player who lacks both is told of the room. Both checks
        // precede the draw, because the model's draws advance its counters and save them. A null
        // or empty result ends in the error notice.
        if (!QuibCacheGame.CheckZizurStorage(count)) PilotNotices.LackOfRoom();
        else if (CacheGame.GetTotalGem() < PilotDeals.PriceOf(model, isAdvanced, count)) PilotNotices.LackOfGems();
        else if (PilotDeals.Recruit(model, isAdvanced, count) is [_, ..] hired)
        {
            OnChanged(model);
            PopupRegistry.Current?.GetPopup<PopupPickMePilot>()?.SetData(hired.Select(pilot => pilot.id)).ShowPopup();
        }
        else Notifier.Tell(ScriptLocalization.error, clickSuccess: false);
    }
}

/// <summary>Any pilot, for gems or for the week's free recruit.</summary>
public sealed class UIRecruitBasic() : RecruitPanel(isAdvanced: false, WrapperRecruitPilot.NextFree)
{
    public Label lFree1 = null!, lFree10 = null!, lCountFree = null!;

    protected override void Show(WrapperRecruitPilot model)
    {
        Offer(lFree1, lPriceGem1, 1);
        Offer(lFree10, lPriceGem10, Ten);
        // Who has a free one has nothing to wait for.
        lCountFree.Object.Active = model.NumFree < 1;

        // With 3 free recruits, the button for one offers them while the button for ten still
        // shows its price. The price's parent is switched, so whatever sits beside the number goes
        // with it.
        void Offer(Label free, Label price, int count)
        {
            free.Text = ScriptLocalization.pilot_free_recruits.Replace("%{number}", $"{model.NumFree}");
            (free.Object.Active, price.Object.Parent!.Active) = (model.NumFree >= count, model.NumFree < count);
        }
    }

    protected override void ShowTime(string left) => lCountFree.Text = ScriptLocalization.title_free_in.Replace("%{time}", left);
}

/// <summary>For gems only, with better chances of the week's featured pilots.</summary>
public sealed class UIRecruitAdvance() : RecruitPanel(isAdvanced: true, WrapperRecruitPilot.EndOfFeatured)
{
    public Label lEndIn = null!;
    public PilotAvatar[] pilots = [];

    protected override void Show(WrapperRecruitPilot model)
    {
        foreach (var (place, banner) in pilots.Index())
        {
            // No server data, or a list shorter than the banners, gives id 0; a banner hides when
            // the pilot table lacks its id.
            var id = model.server?.pilotAdvance?.ElementAtOrDefault(place) ?? 0;
            banner.Object.Active = PilotSheetSource.GetDictionary().ContainsKey(id);
            if (banner.Object.Active) banner.SetDataBanner(id);
        }
    }

    protected override void ShowTime(string left) => lEndIn.Text = ScriptLocalization.reset_in.Replace("%{time}", left);
}
