/*
 * Shows one page per VIP level and lets the player leaf through them. OnWake builds the rows and
 * badges once; after that ShowInfo is the way to a page: it clamps and stores currentVip, slides
 * the badges, and fills in progress and benefits. A change of level jumps to the next goal, while
 * a change of points redraws the progress of the page in view. VipBenefitRow words and sizes a
 * line, and VipTicker scrolls what is still too long. The congratulation popup borrows the badge
 * from PopupVip.
 */
using System.Collections;

namespace Quorvel.Game.Meta;

/// <summary>A page for each VIP level, with its benefits and the way there. It opens at the next goal.</summary>
public sealed class PopupVip : BasePopup<PopupVip>
{
    /// <summary>
    /// Badges stand 250 apart in one strip, and the strip is moved rather than the badges: page 2
    /// puts it at x = -500.
    /// </summary>
    private const float BadgeStep = 250, SecondsToPage = 0.33f;

    public ScrollView benefitScroll = null!;
    public Grid benefitGrid = null!;
    public VipTicker Ticker = null!;
    public SceneObject RowTemplate = null!, BadgeTemplate = null!;
    public Label lProgress = null!, lProgressValue = null!, lCurrentVip = null!, lListNeed = null!, lVipBenefit = null!;

    /// <summary>What others see of the level. It stands above the list.</summary>
    public Label Looks = null!;

    public Picture sProgressBackground = null!, sBoxLeft = null!, sBoxRight = null!;
    public SceneObject listVipIcon = null!;
    public Button buttonLeft = null!, buttonRight = null!;

    private readonly List<VipBenefitRow> _listBenifit = [];
    private VipBenifitData _vipBenifitData = null!;

    /// <summary>The points at which each level begins.</summary>
    public static IReadOnlyList<int> listTarget => CachePvp.VipTargets;

    /// <summary>The page on screen; page 0 is level 1.</summary>
    public int currentVip { get; private set; }

    /// <summary>
    /// Badge sprites count from zero, so level 1 has the sprite that ends in 0. Callers must pass
    /// at least 1.
    /// </summary>
    public static string BadgeOf(int level) => PopupVipCongratulation.ICON_VIP + (level - 1);

    public static string Yellow(int number) => $"[ffff00]{number:N0}[-]";

    protected override void OnWake()
    {
        base.OnWake();
        _vipBenifitData = new VipBenifitData();
        // Makes as many rows as the longest page has benefits, so that ShowBenefits can reuse them
        // for any page and has merely to hide the surplus.
        for (var i = _vipBenifitData.vips.Max(vip => vip.benifits.Count); i > 0; i--)
            _listBenifit.Add(RowTemplate.Copy(benefitGrid.Object).Need<VipBenefitRow>());
        // Watch copies the labels into an array at once, so the rows must exist by now; one added
        // later would not scroll.
        Ticker.Watch(_listBenifit.Select(row => row.Text));
        for (var page = 0; page < listTarget.Count; page++)
        {
            var badge = BadgeTemplate.Copy(listVipIcon);
            (badge.LocalPosition, badge.Need<Picture>().Sprite) = (new Vector2(page * BadgeStep, 0), BadgeOf(page + 1));
        }
    }

    protected override void OnEnable()
    {
        Listen(nameof(EventName.ChangeProperties.ChangeVip), _ => OnChangeVip());
        // Redraws the progress alone, so that points earned meanwhile don't take the player away
        // from the page being read.
        Listen(nameof(EventName.ChangeProperties.ChangeVipPoint), _ => ShowProgress(currentVip));
        OnChangeVip();
    }

    public override IEnumerator OnShowPopup() => ComeInBright();

    public void OnChangeVip()
    {
        lCurrentVip.Text = ScriptLocalization.vip_key.Replace("%{number}", $"{CachePvp.myVip}");
        // The level serves as a page index, which lands one level ahead: at level 3, page 3
        // describes level 4. At the highest level the clamp in ShowInfo leads back to the last
        // page.
        ShowInfo(CachePvp.myVip);
    }

    public void ButtonLeft() => ShowInfo(currentVip - 1);

    public void ButtonRight() => ShowInfo(currentVip + 1);

    public void ButtonInfo()
    {
        if (!PopupStageManager.isWaiting) PopupRegistry.Current?.GetPopup<PopupVipInfo>()?.ShowPopup();
    }

    public void ShowInfo(int vip)
    {
        // The arrows pass currentVip plus or minus one unchecked, and this clamp keeps them within
        // the pages.
        var page = currentVip = Math.Clamp(vip, 0, listTarget.Count - 1);
        lVipBenefit.Text = ScriptLocalization.popup_vip_benefit.Replace("%{level_vip}", $"{page + 1}");
        Looks.Object.Active = page + 1 >= FrameExtension.LevelOfFirstVip;
        (buttonLeft.Object.Active, buttonRight.Object.Active) = (page > 0, page + 1 < listTarget.Count);
        (sBoxLeft.Object.Active, sBoxLeft.Sprite, sBoxRight.Sprite) = (page > 0, BadgeOf(Math.Max(1, page)), BadgeOf(page + 1));
        // Ends a slide that is still under way, so that quick presses don't leave two tweens
        // pulling the strip to different places.
        Tweens.KillAll(listVipIcon);
        listVipIcon.MoveLocalTo(new Vector2(-BadgeStep * page, 0), SecondsToPage).Real().For(listVipIcon);
        ShowProgress(page);
        ShowBenefits(_vipBenifitData.vips[page].benifits);
    }

    private void ShowProgress(int page)
    {
        var (points, level) = (CachePvp.myVipPoint, CachePvp.myVip);
        // Below the highest level a page is measured against its own target; at the highest level
        // all pages show the last target.
        var target = level < listTarget.Count ? listTarget[page] : listTarget[^1];
        lProgress.Text = ScriptLocalization.popup_vip_progress.Replace("%{level_vip}", $"{page + 1}");
        // The cast keeps this from being a division of whole numbers, which would give 0 until the
        // target is reached.
        sProgressBackground.Amount = Math.Min(1, points / (float)target);
        lProgressValue.Text = AmountText.OutOf(Math.Min(points, target), target);
        // The difference is zero or negative on pages already reached, but the label is then
        // hidden below: page 2 is level 3, so a player at level 3 doesn't see it.
        lListNeed.Text = ScriptLocalization.popup_vip_need_more_points.Replace("%{vip_points}", Yellow(target - points))
            .Replace("%{level_vip}", Yellow(page + 1));
        lListNeed.Object.Active = page >= level;
    }

    private void ShowBenefits(IReadOnlyList<Benifit> benefits)
    {
        // Filtered before the rows are numbered, so that the stripes alternate over the rows in
        // view and no gap is left.
        var shown = benefits.Where(benefit => benefit.keyContent is not (1 or 17 or 19)).ToList();
        for (var i = 0; i < _listBenifit.Count; i++)
        {
            _listBenifit[i].Object.Active = i < shown.Count;
            if (i < shown.Count) _listBenifit[i].Show(shown[i], isStriped: i % 2 == 1);
        }
        // The order matters: rows are switched on or off first, then arranged, and then the list
        // and the ticker go back to their start for the new texts.
        benefitGrid.Arrange();
        benefitScroll.ResetPosition();
        Ticker.Rewind();
    }
}

/// <summary>One benefit: all green when it is new, its value green when it has grown.</summary>
public sealed class VipBenefitRow : Behaviour
{
    /// <summary>
    /// A line is measured at 26 and shrunk to fit 450, but not below 20. One 500 wide gets 26 * 450
    /// / 500 = 23.4, so 23; one 700 wide would need 16 and gets 20, which leaves the rest to the
    /// ticker.
    /// </summary>
    private const float UsualLetters = 26, SmallestLetters = 20, Room = 450;

    public Label Text = null!;
    public Picture Sign = null!;
    public SceneObject NewSign = null!, Stripe = null!;

    public void Show(Benifit benefit, bool isStriped)
    {
        // Rank names arrive as fixed English words and are translated here; other values pass
        // through as they are.
        var value = benefit.replacement switch
        {
            "Bronze" => ScriptLocalization.rank_pvp_bronze,
            "Silver" => ScriptLocalization.rank_pvp_silver,
            "Gold" => ScriptLocalization.rank_pvp_gold,
            var other => other,
        };
        // The value is coloured before it goes into the sentence, and not for a new benefit, whose
        // whole line turns green instead.
        var text = VipBenifitDictionary.GetBenifitFullStructure(benefit.keyContent, benefit is { isNew: false, isNewStats: true } ? Green(value) : value);
        (Text.Text, Text.FontSize) = (benefit.isNew ? Green(text) : text, UsualLetters);
        // That spares most lines the journey, in any language.
        Text.FontSize = Math.Clamp(MathF.Floor(UsualLetters * Room / Text.PrintedSize.X), SmallestLetters, UsualLetters);
        Sign.Sprite = VipBenifitDictionary.PictureOf(benefit.keyContent);
        (NewSign.Active, Stripe.Active) = (benefit.isNew || benefit.isNewStats, isStriped);
    }

    /// <summary>
    /// Ends by switching to another colour, so the words after a green value go on in DCE8FF.
    /// </summary>
    private static string Green(string text) => $"[c][86C81E]{text}[c][DCE8FF]";
}

/// <summary>Explains how VIP points are earned.</summary>
public sealed class PopupVipInfo : BasePopup<PopupVipInfo>;

/// <summary>Shows the badge of the level that the player has just reached.</summary>
public sealed class PopupVipCongratulation : BasePopup<PopupVipCongratulation>, IVipCongratulation, IConfirm
{
    public const string ICON_VIP = "Icon__VIP_";

    public Picture sRank = null!;
    public Label lRank = null!, lMessage = null!;

    protected override void OnEnable()
    {
        // Level 0 has no badge: BadgeOf would make it -1.
        var level = Math.Max(1, CachePvp.myVip);
        (lMessage.Text, lRank.Text) = (ScriptLocalization.msg_congratulation_vip.Replace("%{total_vip}", $"{level}"), $"VIP {level}");
        sRank.Sprite = PopupVip.BadgeOf(level);
    }

    public void Confirm() => OnClickBtnBack();
}
