/*
 * Lets the player burn fires for prizes and shows the stock of fire and materials. A tap on burn
 * runs OnClickBurn, which settles how many fires go and calls Draw, where the wrapper takes the
 * fire and the collector grants the prizes. Only then does the Burn coroutine start with the
 * finished list, so the animation and the popup decide nothing. OnEvent refills the labels from
 * the wrapper it is given.
 */
using System.Collections;
using MidAutumn2023;

namespace Quorvel.Game.Events;

/// <summary>The lantern: it burns one fire, or up to ten at once.</summary>
public sealed class UIMidAutumnLantern : SeasonView<WrapperMidAutumn2023>
{
    private const int MostAtOnce = 10;

    public Label lFire = null!, lSpin = null!;
    public Label[] lBasic = [], lUnique = [];
    public OrrinLibs.UICheckBox checkBox = null!;
    public Rig? anim;
    public Particles effect = null!;

    /// <summary>Whatever burns, a royal dough comes out.</summary>
    public bool isTut;

    private readonly BaseCollector collector = new();

    protected override void OnEnable()
    {
        if (wrapper == null) return;
        base.OnEnable();
        _ = anim?.Play("Idle", loops: true);
    }

    public override void OnEvent(WrapperMidAutumn2023 season)
    {
        lFire.Text = CalculatePower.FormatNumber(season.Fire);
        // Tells what the ticked box would burn, whether it is ticked or not: 4 fires show x4, 25
        // show x10.
        lSpin.Text = $"x{Math.Min(MostAtOnce, season.Fire)}";
        Fill(lBasic, season.client.basicMaterials);
        Fill(lUnique, season.client.uniqueMaterials);
    }

    public void OnClickBurn()
    {
        if (!EventScreens.MayActIn<PopupMidAutumn2023>() || EventScreens.TellsEnd(wrapper)) return;
        // With the box ticked, 7 fires burn 7 and 25 burn 10; without it one burns. No fire gives
        // 0 either way, which is refused below.
        var spins = checkBox.Enable ? Math.Min(MostAtOnce, wrapper.Fire) : Math.Min(1, wrapper.Fire);
        if (spins < 1) EventScreens.Refuse(ScriptLocalization.not_enough_currency);
        else Run(Burn(Draw(spins)));
    }

    private static void Fill(Label[] labels, int[] held)
    {
        // Labels and amounts pair by place, so a view may have fewer labels than there are
        // materials, but not more.
        foreach (var (i, label) in labels.Index()) label.Text = CalculatePower.FormatNumber(held[i], "0.0");
    }

    /// <summary>Drawn and granted at the tap; what moves afterwards only shows it.</summary>
    private IReadOnlyList<IReward> Draw(int spins)
    {
        IReadOnlyList<IReward> got = [];
        Prefs.Together(() =>
        {
            // Null comes back only when there is less fire than spins, and OnClickBurn has capped
            // spins at the fire held.
            var drawn = wrapper.GetRandomRewardLantern(spins)!;
            // The real draw has run by now, so the fire is spent and the spin counters have moved;
            // just the prizes are swapped, for a single dough however many fires burnt.
            if (isTut) drawn = [new(ItemTypeEnum.ItemMaterialCakeSR, 1)];
            got = collector.Claim(drawn.ConvertAll(prize => this.CastToClaim(prize)), typeof(UIMidAutumnLantern), Where_SourceSink.Event,
                Why_SourceSink.LanternMidAutumn);
        });
        return got;
    }

    private IEnumerator Burn(IReadOnlyList<IReward> prizes)
    {
        using (PopupStageManager.Lock())
        {
            effect.Play();
            if (anim != null) yield return anim.Play("react_action");
            _ = anim?.Play("Idle", loops: true);
        }

        // Claim has already granted these prizes, hence autoClaim: false; claiming here would pay
        // them twice.
        PelloGeneralExtension.GetPopupRewardItem(prizes, Why_SourceSink.LanternMidAutumn, Where_SourceSink.Event, autoClaim: false)?.ShowPopup();
    }
}
