/*
 * Merges two first-tier items into one of the second tier, showing the ingredients, the result,
 * the conditions and the price. The base class calls ShowItem on a refresh and turns its answer
 * into the button's look. OnClickMerge checks the conditions again and hands Merge and Celebrate
 * to Work, which closes the deal first, runs the machine, and celebrates after the rest.
 */
namespace Quorvel.Game.Meta;

/// <summary>Makes a ship, drone or wing of the second tier from two of the first, which the player keeps.</summary>
public sealed class PopupLabTier2 : LabPopup<PopupLabTier2>
{
    public const string Merged = MessageID.ON_MERGE_SUCCESSED;

    private const float SecondsOfRest = 1;

    public UISpriteAnimation2 iconTier2 = null!;
    public UISpriteAnimation2[] iconTier1 = [];

    /// <summary>Ownership, stars, levels.</summary>
    public LabConditionText[] labConditionTexts = [];

    /// <summary>The two ingredients, then what they make.</summary>
    public InfoPowerMerge[] infoMerge = [];

    public Label lName = null!, lBtn = null!;

    public void OnClickMerge()
    {
        if (PopupStageManager.isWaiting || Type == 0) return;
        SoundManager.PlayClickButton();
        if (!HomeWays.IsOnline() || !Gates.SecondTier.Asks()) return;
        // Conditions are tested before the price, so a player who lacks both is told about the
        // conditions.
        if (Shelf.IsOwned(Type) || !TierLab.IsReadyFor(Shelf, Type)) Notifier.Tell(ScriptLocalization.msg_not_enough_condition, clickSuccess: false);
        else if (!TierLab.PriceOf(Shelf).IsAffordable) ReuseFunctions.NotEnoughGem();
        else Run(Work(Merge, skeleton.LengthOf("power"), SecondsOfRest, Celebrate));
    }

    protected override bool ShowItem()
    {
        var (parts, price) = (TierLab.GetChild(Shelf, Type) ?? [], TierLab.PriceOf(Shelf));
        (lName.Text, lBtn.Text) = (Shelf.NameOf(Type), LabConditionText.Coloured(price.Text, price.IsAffordable));
        iconTier2.Play(Shelf.FramesOf(Type, Rank.X));
        foreach (var (icon, part) in iconTier1.Zip(parts)) icon.Play(Shelf.FramesOf(part, Shelf.RankOf(part)));
        // Zip stops at the shorter side. With two parts, panels 0 and 1 show the ingredients and
        // panel 2 the result.
        foreach (var (info, type) in infoMerge.Zip(parts.Append(Type)))
        {
            // Merge switches these panels off, so a refresh has to switch them on again.
            info.Object.Active = true;
            info.ShowPower(Shelf, type, Shelf.RankOf(type), Shelf.LevelOf(type));
        }

        var owned = Shelf.Pick(ScriptLocalization.msg_own_at_least_aircraft_with, ScriptLocalization.msg_own_at_least_drone_with,
            ScriptLocalization.msg_own_at_least_wing_with);
        labConditionTexts[0].Set(owned.Replace("%{number}", $"{TierLab.STAR_AT_LEAST}"));
        labConditionTexts[0].Set(TierLab.HasMaster(Shelf));
        labConditionTexts[1].SetStars(Shelf, Type, TierLab.STAR_MERGE);
        labConditionTexts[2].SetLevels(Shelf, Type, TierLab.LEVEL_MERGE);
        return price.IsAffordable && TierLab.IsReadyFor(Shelf, Type);
    }

    private void Merge()
    {
        // Work has locked refreshing by now, so a message caused by the merge cannot redraw the
        // popup and bring the panels back.
        HangarUpgrade.Merge(Shelf, Type);
        Sound.Play("Merge");
        foreach (var info in infoMerge) info.Object.Active = false;
    }

    private void Celebrate()
    {
        PopupRegistry.Current?.GetPopup<PopupEvolveSuccess>()?.Show(Shelf, Type, Shelf.RankOf(Type).ToStar(), PopupEvolveSuccess.CongraType.NewItem);
        Messages.Send(Merged);
    }
}
