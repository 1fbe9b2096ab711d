/*
 * Runs the nests of the farm from two arrays of the season's record: eggArr counts the bag's eggs
 * by type, nestArr holds each nest's egg and state. PlaceEggs only writes which egg lies in an
 * idle nest; the egg leaves the bag when its hatching starts. A nest then goes from idle to
 * hatching, for video or for tickets, to hatched, and back to idle at the claim. The clock, a
 * video or tickets end the hatching, and all three ways come to EndHatch. The views read the
 * record afresh each time, so it must be changed before they are drawn.
 */
using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>The farm's five nests. Eggs of the bag lie down in the empty ones, the best first.</summary>
public sealed class ChickenNestController : SeasonView<WrapperThanksgiving2023>
{
    public const string Refill = MessageID.ON_UPDATE_NEST;

    /// <summary>With the egg's number.</summary>
    public static readonly News<int> EggTaken = MessageID.ON_SUB_EGG, EggChosen = MessageID.ON_UPDATE_REWARD_FARM;

    public UIChickenNest[] nestArr = [];

    /// <summary>Puts the eggs of the bag into the idle nests; a busy one takes none.</summary>
    public static void PlaceEggs(int[] bag, NestInfo[] nests)
    {
        // The highest type comes first: a bag of [2, 0, 1] gives 2, 0, 0. Each type is cut to the
        // number of nests, as more could not be placed, which keeps the queue short for a full
        // bag.
        var waiting = new Queue<int>(Enumerable.Range(0, bag.Length).Reverse().SelectMany(type => Enumerable.Repeat(type, Math.Min(bag[type], nests.Length))));
        // Every idle nest is written anew, so an egg that is no longer in the bag disappears from
        // it, and nests left over become empty.
        foreach (var nest in nests.Where(nest => nest.typeButton == NestInfo.Idle)) nest.idEgg = waiting.TryDequeue(out var egg) ? egg : NestInfo.NoEgg;
    }

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        Listen(Refill, _ => UpdateNest(sends: true));
        UpdateNest(sends: false);
        base.OnEnable();
    }

    /// <summary>Eggs that came meanwhile, as from a basket or the hunt, find a place too.</summary>
    public override void OnEvent(WrapperThanksgiving2023 season)
    {
        // Eggs in idle nests still count in the bag, so only a bag larger than their number has
        // one to place. With 3 eggs, 2 of them lying in idle nests and a third idle nest empty,
        // the nests are filled again.
        if (season.client.eggArr!.Sum() > season.client.nestArr!.Count(nest => nest is { typeButton: NestInfo.Idle, idEgg: not NestInfo.NoEgg })
            && Array.Exists(season.client.nestArr!, nest => nest is { typeButton: NestInfo.Idle, idEgg: NestInfo.NoEgg }))
            UpdateNest(sends: false);
    }

    public void OnBuySkip() => Open(typeof(Popup_Thanksgiving_SkipShop));

    public void UpdateNest(bool sends)
    {
        // Comes before InitNest, which draws the egg that is written here.
        PlaceEggs(wrapper.Client.eggArr!, wrapper.Client.nestArr!);
        foreach (var nest in nestArr) nest.InitNest();
        if (sends) wrapper.SaveAndSend(send: true);
    }
}

/// <summary>One nest: its egg waits, hatches against the clock, and is claimed.</summary>
public sealed class UIChickenNest : SeasonView<WrapperThanksgiving2023>, IShowAds
{
    private const int SecondsOfHour = 3600;

    public int indexNest;
    public Label remainTimeClaim = null!, lNumTicketNeeded = null!;

    /// <summary>By the egg's type; the first one is also the empty nest.</summary>
    public ChickenNestSpine[] spineArr = [];

    /// <summary>Shown while a hatched egg waits.</summary>
    public SceneObject fxClaim = null!;

    /// <summary>By the nest's state.</summary>
    public SceneObject[] btnArr = [];

    /// <summary>
    /// The running countdown of this nest, kept so that it can be stopped before another begins.
    /// </summary>
    private Routine? _countdown;

    private static NestInfo InfoOf(int nest) => wrapper.client.nestArr![nest];

    private NestInfo nestInfo => InfoOf(indexNest);

    private ChickenNestSpine Figure => spineArr[Math.Max(0, nestInfo.idEgg)];

    protected override void OnEnable()
    {
        if (wrapper != null) base.OnEnable();
    }

    public override void OnEvent(WrapperThanksgiving2023 season) => RefreshCountdown();

    public void InitNest()
    {
        ChangeSpineInit();
        RefreshCountdown();
    }

    /// <summary>Shows egg and button as the record has them.</summary>
    public void ChangeSpineInit()
    {
        foreach (var spine in spineArr) spine.Object.Active = spine == Figure;
        ShowButtons();
        // The empty nest is tested first, because it is idle too and would otherwise play the
        // animation of a waiting egg.
        if (nestInfo.idEgg == NestInfo.NoEgg) Figure.PlayAnim0();
        else if (nestInfo.typeButton == NestInfo.Hatched) Figure.PlayAnim3();
        else if (nestInfo.typeButton == NestInfo.Idle) Figure.PlayAnim1();
        else Figure.PlayAnim2Init();
    }

    public void OnClickHatch()
    {
        if (!Presses.MayAct() || EventScreens.TellsEnd(wrapper)) return;
        var (egg, nest) = (nestInfo.idEgg, nestInfo);
        // An egg in an idle nest is still the bag's, so the bag is asked again whether it has one
        // before it is taken.
        if (nest.typeButton != NestInfo.Idle || egg == NestInfo.NoEgg || wrapper.client.eggArr![egg] < 1)
        {
            HomeWays.TellNotYet();
            return;
        }

        // The bag's loss, the nest's new state and its clock belong together: one without the
        // others would lose an egg or hatch it for nothing.
        Prefs.Together(() =>
        {
            wrapper.SubEggInBag(egg);
            // The egg's type decides how its hatching can be cut short: by a video when typeClaim
            // is 0, otherwise by tickets.
            wrapper.UpdateTypeButton(indexNest, EggCountDownTimeSheetSource.Get(egg).typeClaim == 0 ? NestInfo.HatchingForVideo : NestInfo.HatchingForTickets);
            wrapper.AddTimeCountDown(indexNest, egg);
        });
        // Lets the bag's item of this type pop; sent once the record has changed.
        Messages.Send(ChickenNestController.EggTaken, egg);
        Figure.PlayAnim2();
        ShowButtons();
        RefreshCountdown();
    }

    public void OnClickAds()
    {
        // The egg is remembered before the video, so that Finish can tell whether the nest still
        // holds the same one.
        var egg = nestInfo.idEgg;
        if (Presses.MayAct()) this.ShowAdsForce(() => Finish(egg), nameof(LocationClickVideo.EggThanksgiving));
    }

    public void OnClickTicketSkip()
    {
        if (!Presses.MayAct() || nestInfo.typeButton != NestInfo.HatchingForTickets) return;
        var cost = WrapperThanksgiving2023.NUM_TICKET_TO_SKIP[nestInfo.idEgg];
        if (wrapper.client.ticketSkipBossFight < cost) EventScreens.Refuse(ScriptLocalization.not_enough_currency);
        else Prefs.Together(() =>
        {
            wrapper.SubtractTicketSkipBossFight(cost);
            Finish(nestInfo.idEgg);
        });
    }

    public void OnClaim()
    {
        // The popup is looked up before anything changes; without it the nest would be emptied and
        // nobody would show the egg.
        if (!Presses.MayAct() || nestInfo.typeButton != NestInfo.Hatched || SeasonPopups.Find(typeof(PopupRecieveEgg)) is not PopupRecieveEgg popup) return;

        // It comes by mail then, like one that still lies there.
        if (EventScreens.TellsEnd(wrapper)) return;
        Prefs.Together(() =>
        {
            // The nest becomes idle but keeps its idEgg, which the next line still reads for the
            // popup.
            wrapper.UpdateTypeButton(indexNest, NestInfo.Idle);
            popup.InitEgg(nestInfo.idEgg);
        });
        // Hidden by hand, because ShowButtons would offer hatching again for the egg number that
        // the nest still holds.
        foreach (var button in btnArr) button.Active = false;
        fxClaim.Active = false;
        popup.ShowPopup();
    }

    /// <summary>A video may end after its egg has hatched by itself.</summary>
    private void Finish(int egg)
    {
        if (nestInfo.typeButton is not (NestInfo.HatchingForVideo or NestInfo.HatchingForTickets) || nestInfo.idEgg != egg) return;
        wrapper.CompleteHatch(indexNest);
        // In play the restarted countdown finds no time left and ends the hatch with its
        // animation; otherwise no routine would do so, and the record is changed directly.
        if (InPlay) RefreshCountdown();
        else EndHatch();
    }

    private void RefreshCountdown()
    {
        // Stopping the old routine first keeps two from running for one nest, as each event of the
        // season comes through here.
        _countdown?.Stop();
        if (nestInfo.timeRemain < 1) remainTimeClaim.Object.Parent!.Active = false;
        else if (Object.ActiveInTree) _countdown = Run(CountDown());
    }

    private IEnumerator CountDown()
    {
        // The time left is read from the record in each round and not counted down here, so a skip
        // shows within a second.
        for (; nestInfo.SecondsLeft is > 0 and var left;)
        {
            (remainTimeClaim.Object.Parent!.Active, remainTimeClaim.Text) = (true, left.ToTime("DD:", left < SecondsOfHour ? "mm:ss" : "hh:mm:ss"));
            yield return Wait.RealSeconds(1);
        }

        // Comes before ShowButtons, which picks the button by the nest's state.
        EndHatch();
        remainTimeClaim.Object.Parent!.Active = false;
        ShowButtons();
        Figure.PlayAnim3();
    }

    private void EndHatch() => Prefs.Together(() =>
    {
        wrapper.UpdateTypeButton(indexNest, NestInfo.Hatched);
        // With the time cleared, the next RefreshCountdown hides the label and starts no routine.
        wrapper.ResetTimeRemain(indexNest);
    });

    private void ShowButtons()
    {
        var hasEgg = nestInfo.idEgg != NestInfo.NoEgg;
        // The place of a button in btnArr is the number of the state that it serves; an empty nest
        // shows none.
        for (var state = 0; state < btnArr.Length; state++) btnArr[state].Active = hasEgg && state == nestInfo.typeButton;
        fxClaim.Active = hasEgg && nestInfo.typeButton == NestInfo.Hatched;
        // Asked only with an egg, since the empty nest's number is no place in the price list.
        if (hasEgg) lNumTicketNeeded.Text = $"{WrapperThanksgiving2023.NUM_TICKET_TO_SKIP[nestInfo.idEgg]}";
    }
}

/// <summary>The figure of a nest.</summary>
public sealed class ChickenNestSpine : Behaviour
{
    private Rig Figure => Object.Need<Rig>();

    public void PlayAnim0() => Figure.Play("0", loops: true);

    public void PlayAnim1() => Figure.Play("1", loops: true);

    /// <summary>The egg settles, and then it hatches.</summary>
    public void PlayAnim2() => Run(Settle());

    public void PlayAnim2Init() => Figure.Play("2_idle", loops: true);

    public void PlayAnim3()
    {
        // Ends a Settle that is still waiting, which would otherwise put the idle loop over the
        // hatched figure.
        StopAll();
        Figure.Play("3", loops: true);
    }

    private IEnumerator Settle()
    {
        yield return Figure.Play("2");
        PlayAnim2Init();
    }
}
