using System.Collections;
using Simple;

namespace Quorvel.Game.Events;

/// <summary>A hatched egg breaks open: three rewards, and now and then a fourth.</summary>
public sealed class PopupRecieveEgg : BasePopupScale<PopupRecieveEgg>, ICastReward, IPrizeShow
{
    private const float SecondsToBreak = 3, SecondsBetween = 0.15f;
    private const int RewardsWithBonus = 4;

    public SceneObject btnClaim = null!, fxRwBonus = null!;
    public UIItemAdapter[] itemRewards = [];

    /// <summary>By the egg's type.</summary>
    public HatchCompleteSpine[] spineArr = [];
    [SoundName] public string soundOpen = "";

    private readonly List<IReward> listReward = [];
    private int idEgg;

    /// <summary>Shown before the egg's rewards: a pilot, or a new drone or wing.</summary>
    private IReward? _guest;

    // Not yet seen. Once it was, the egg that comes back from behind another screen only breaks again.
    private bool _isGuestDue;

    /// <summary>The page that presents the guest, once it has been opened.</summary>
    private PopupBase? _guestPage;

    public bool IsRunning => !btnClaim.Active;

    private static WrapperThanksgiving2023 wrapper => Center.Instance.Get<WrapperThanksgiving2023>()!;

    /// <summary>Grants what the egg holds; the popup then shows it.</summary>
    public PopupRecieveEgg InitEgg(int egg)
    {
        idEgg = egg;
        _guest = null;
        _isGuestDue = false;
        _guestPage = null;
        listReward.Clear();
        listReward.AddRange(Claim([.. wrapper.InitRewardEgg(egg)]));
        if (wrapper.GetBonusReward(egg) is not { } bonus) return this;
        foreach (var got in Claim([bonus], bonus == ItemTypeEnum.Random4StarPilot ? Where_SourceSink.Pilot : Where_SourceSink.Event))
        {
            if (got is not RewardInfo) (_guest, _isGuestDue) = (got, true);
            if (got is RewardInfo or PilotReward) listReward.Add(got);
        }

        return this;
    }

    public override IEnumerator OnShowPopup()
    {
        foreach (var spine in spineArr) spine.Object.Active = false;
        foreach (var slot in itemRewards) slot.DisposeAndDeActive();
        (btnClaim.Active, fxRwBonus.Active) = (false, false);
        if (!_isGuestDue)
        {
            // The egg comes along with its popup.
            Object.Active = true;
            _ = Run(ShowRewards());
        }

        yield return base.OnShowPopup();
        // The guest's own page may be about to come back, too.
        if (!_isGuestDue || (_guestPage != null && PopupStackNext.Contains(_guestPage))) yield break;
        if (_guest is PilotReward pilot && PopupRegistry.Current?.GetPopup<PopupReceivePilot>() is { } reveal)
        {
            _guestPage = reveal;
            reveal.SetData([(int)pilot.data.type], null).WhenClosed(_ => Break()).ShowPopup();
            yield break;
        }

        _guestPage = PopupRegistry.Current?.GetPopup<PopupRewardItem>();
        this.ClaimManyReward(new[] { _guest }, Why_SourceSink.ThanksgivingFarmEgg, Where_SourceSink.Event, Break, isAutoClaim: false);
    }

    /// <summary>Only its button closes it.</summary>
    public override void OnClickBtnBack() { }

    public void OnClickConfirm()
    {
        if (PopupStageManager.isWaiting) return;
        fxRwBonus.Active = btnClaim.Active = false;
        Messages.Send(ChickenNestController.Refill);

        // The farm offers a drone or wing that has come as its cards from now on.
        if (_guest is not (null or PilotReward)) Messages.Send(ChickenNestController.EggChosen, WrapperThanksgiving2023.idEggCache);
        base.OnClickBtnBack();
    }

    private IReadOnlyList<IReward> Claim(IReward[] rewards, Where_SourceSink where = Where_SourceSink.Event) =>
        new BaseCollector().Claim(rewards, GetType(), where, Why_SourceSink.ThanksgivingFarmEgg);

    /// <summary>Each reward has its place from the start, or the next one would push it aside.</summary>
    private void GivePlaces()
    {
        foreach (var (i, slot) in itemRewards.Index()) slot.Object.Active = i < listReward.Count;
        itemRewards[0].Object.GetInParent<Table>()!.Arrange();
        foreach (var slot in itemRewards) slot.Object.Active = false;
    }

    private void Break()
    {
        _isGuestDue = false;
        _ = Run(ShowRewards());
    }

    private IEnumerator ShowRewards()
    {
        GivePlaces();
        spineArr[idEgg].PlayAnimHatchComplete();
        yield return Wait.RealSeconds(SecondsToBreak);
        Sound.Play(soundOpen);
        for (var i = 0; i < Math.Min(listReward.Count, itemRewards.Length); i++)
        {
            itemRewards[i].Object.Active = true;
            itemRewards[i].CustomActionState = UIItemAdapter.ActionState.Use_Root_Action;
            itemRewards[i].Create(listReward[i]);
            yield return Wait.RealSeconds(SecondsBetween);
        }

        fxRwBonus.Active = listReward.Count >= RewardsWithBonus;
        btnClaim.Active = true;
    }
}

/// <summary>An egg that breaks.</summary>
public sealed class HatchCompleteSpine : Behaviour
{
    private const float timeScale = 0.8f;

    public void PlayAnimHatchComplete()
    {
        Object.Active = true;
        _ = Run(Break());
    }

    private IEnumerator Break()
    {
        var figure = Object.Need<Rig>();
        var run = figure.Play("open", mix: 0);
        run.Speed = timeScale;
        yield return run;
        figure.Play("idle", loops: true);
    }
}
