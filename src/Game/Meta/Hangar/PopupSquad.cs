/*
 * Runs the hangar screen from three pieces of state: the shelf, the chosen type and the squad
 * number. Open switches shelf or squad and prepares the rows, Choose changes the type alone, and
 * both end in ShowAll, which redraws from the stored data with the help of ShowRank and
 * ShowButtons. The button handlers change that data through HangarUpgrade, the shelf or CacheGame
 * and then have the screen redrawn.
 */
namespace Quorvel.Game.Meta;

/// <summary>The hangar: choose a ship, a drone or a wing, see what it can do, make it stronger.</summary>
public sealed class PopupSquad : BasePopup<PopupSquad>
{
    /// <summary>The kind of member that a trial flight tries.</summary>
    public static HangarType ButtonTryType { get; set; }

    private const float UpgradeBesideEquip = 112;
    private const float TextAbovePrice = 26, TextAlone = 6;
    private const int LevelOfSecondSquad = Constant.UNLOCK_LEVEL_SQUAD_2;

    /// <summary>
    /// Indexed by squad number. Its length also bounds the squads that TakeShip and IsLastShip look
    /// through, so another squad needs an entry here.
    /// </summary>
    private static readonly int[] LevelsOfSquads = [0, LevelOfSecondSquad, Constant.UNLOCK_LEVEL_SQUAD_3];

    public SceneObject ItemTemplate = null!;
    public ScrollView Items = null!;
    public Picture Portrait = null!;
    public Label Name = null!, Level = null!, About = null!;
    public ProgressBar LevelBar = null!;
    public HangarStrength Strength = null!;
    public Button btnUpgrade = null!, btnEquip = null!;
    public Picture PriceIcon = null!;
    public Label Price = null!, UpgradeText = null!, EquipText = null!;

    /// <summary>Leads to the next rank; its dot says that the cards are there.</summary>
    public Button btnEvolve = null!;
    public Label EvolveCards = null!;
    public SceneObject EvolveNotice = null!;
    public Picture RankSign = null!;

    /// <summary>Ships, drones, wings.</summary>
    public SceneObject[] TabNotices = [];
    public Toggle[] Tabs = [];
    public Button[] SquadLetters = [];
    public SceneObject Flash = null!;

    /// <summary>
    /// Grows to the longest shelf opened so far; row i belongs to entry i of the current shelf's
    /// Types, and rows left over are hidden.
    /// </summary>
    private readonly List<HangarItem> _items = [];
    private HangarShelf _shelf = HangarShelf.Ships;
    /// <summary>
    /// Zero means that nothing is chosen yet; Open then looks for the first on the shelf.
    /// </summary>
    private int _type;

    private int _squad;

    /// <summary>
    /// Asks CacheGame at each use, so a change has to be written back with SetSquadData.
    /// </summary>
    private SquadData Squad => CacheGame.GetSquadData(_squad);

    /// <summary>Opens at the drones.</summary>
    public PopupSquad OnDrones()
    {
        (_shelf, _type) = (HangarShelf.Drones, 0);
        return this;
    }

    public void SetAircraftLogic() => Open(HangarShelf.Ships, Squad.AircraftType);

    /// <summary>
    /// A drone set by the lesson goes before the one on the left.
    /// </summary>
    public void SetDroneLogic() => Open(HangarShelf.Drones, PopupReceiveDroneTutorial.DroneOfLesson ?? Squad.LeftDroneType);

    public void SetWingLogic() => Open(HangarShelf.Wings, Squad.WingType);

    public void ClickBtnUpgradeRight()
    {
        // Read before acting: a successful Unlock makes it owned, and the checks below would then
        // take it for an upgrade.
        var isOwned = _shelf.IsOwned(_type);
        var answer = isOwned ? HangarUpgrade.Upgrade(_shelf, _type) : HangarUpgrade.Unlock(_shelf, _type);
        if (isOwned && answer == HangarUpgrade.Answer.Done) HangarOffers.Upgraded(_shelf, _type);
        switch (answer)
        {
            case HangarUpgrade.Answer.Done: Celebrate(); break;
            // Must stand before the plain TooLittle case, which is thereby left to a failed
            // unlock, where PriceNow is the gem price.
            case HangarUpgrade.Answer.TooLittle when isOwned: HangarOffers.FellShort(_shelf, _type); break;
            case HangarUpgrade.Answer.TooLittle: PriceNow.TellShortage(); break;
            case HangarUpgrade.Answer.HighestLevel: Refuse(ScriptLocalization.title_evolve_max_upgrade); break;
            // NotOwned comes from an Unlock that neither level nor cards allow and that has no gem
            // price.
            default: Refuse(HowToUnlock); break;
        }
    }

    public void ClickBtnEquip()
    {
        // A lesson asks for this button to put something in, never to take it out.
        if (!_shelf.IsOwned(_type) || (TutorialManager.HoldsInput && _shelf.IsIn(Squad, _type))) return;

        // Kept in a local so that the change, the storing and the drone check work on the same
        // squad.
        var squad = Squad;
        if (_shelf == HangarShelf.Ships) TakeShip(squad);
        else _shelf.Toggle(squad, _type);
        CacheGame.SetSquadData(_squad, squad);
        // Checked after the toggle, so a drone that was just taken out is not reported.
        if (_shelf is DroneShelf && _shelf.IsIn(squad, _type)) FunnelSteps.DroneEquipped();
        Sound.Play("Equid");
        ShowAll();
    }

    public void ClickBtnUpgradeLeft()
    {
        // The callback redraws the hangar behind the popup once the rank has risen.
        if (!PopupStageManager.isWaiting && _shelf.IsOwned(_type)) PopupRegistry.Current?.GetPopup<PopupEvolve>()?.On(_ => ShowAll()).Set(_shelf, _type).ShowPopup();
    }

    /// <summary>Which squad is put together: later ones take over when the first is lost.</summary>
    public void ChooseSquad(int number)
    {
        _squad = number;
        // Zero drops the old choice, and Open starts again at the first on the same shelf.
        Open(_shelf, 0);
    }

    protected override void OnEnable()
    {
        _squad = CacheGame.GetStartSquad();
        var level = CacheGame.GetMaxLevel3Difficult();
        // The second squad's level is asked of each letter, so the first letter stays hidden too
        // while there is nothing to switch to.
        for (var i = 0; i < SquadLetters.Length; i++) SquadLetters[i].Object.Active = level >= LevelOfSecondSquad && level >= LevelsOfSquads[i];
        // Keeps a shelf chosen before the popup was shown, as OnDrones does.
        Open(_shelf, _type);
    }

    // A ship flies in one squad only.
    private void TakeShip(SquadData squad)
    {
        // Tapping the ship that already flies here takes it out and leaves the place at 0.
        squad.AircraftType = squad.AircraftType == _type ? 0 : _type;
        for (var other = 0; other < LevelsOfSquads.Length; other++)
        {
            var old = CacheGame.GetSquadData(other);
            // The squad on screen is passed over because its new state is still only in the
            // caller's local; ClickBtnEquip stores it after this returns.
            if (other == _squad || old.AircraftType != _type) continue;
            old.AircraftType = 0;
            CacheGame.SetSquadData(other, old);
        }
    }

    /// <summary>The only ship there is stays where it is.</summary>
    private bool IsLastShip => _shelf == HangarShelf.Ships && Enumerable.Range(0, LevelsOfSquads.Length).Count(squad => CacheGame.GetSquadData(squad).AircraftType > 0) <= 1;

    /// <summary>
    /// Knows levels and gems but not cards; ShowButtons lets ShowCards write over it where cards
    /// count.
    /// </summary>
    private HangarPrice PriceNow => _shelf.IsOwned(_type) ? _shelf.PriceOfLevel(_shelf.LevelOf(_type) + 1) : new HangarPrice(ItemTypeEnum.Gem, _shelf.UnlockOf(_type).Gems);

    /// <summary>
    /// Unlock asks for a highest level above the stored one, hence the added one: a stored 9 opens
    /// at 10, and the text says 10.
    /// </summary>
    private string HowToUnlock => _shelf.UnlockOf(_type).Level is > 0 and var level
        ? ScriptLocalization.msg_unlock_by_campaign_level.Replace("%{level_number}", $"{level + 1}")
        : ScriptLocalization.msg_unlock_by_card;

    private void Open(HangarShelf shelf, int type)
    {
        _shelf = shelf;
        // A type that the shelf does not offer gives way to its first; an empty shelf gives 0, and
        // ShowAll then leaves at once.
        _type = shelf.Types.Contains(type) ? type : shelf.Types.FirstOrDefault();
        while (_items.Count < shelf.Types.Count) _items.Add(ItemTemplate.Copy(Items.Rows).Need<HangarItem>());
        for (var i = 0; i < _items.Count; i++) _items[i].Object.Active = i < shelf.Types.Count;
        ShowAll();
        // Done here and not in ShowAll, so that choosing a row does not make the list jump.
        Items.ResetPosition();
    }

    private void Choose(int type)
    {
        _type = type;
        ShowAll();
    }

    private void ShowAll()
    {
        if (_type == 0) return;
        var squad = Squad;
        for (var i = 0; i < _shelf.Types.Count; i++) _items[i].Show(_shelf, _shelf.Types[i], _shelf.IsIn(squad, _shelf.Types[i]), _shelf.Types[i] == _type, HangarUpgrade.HasNews(_shelf, _shelf.Types[i], squad), Choose);
        HangarShelf[] shelves = [HangarShelf.Ships, HangarShelf.Drones, HangarShelf.Wings];
        for (var i = 0; i < SquadLetters.Length; i++) SquadLetters[i].Selected = i == _squad;
        // Tabs and TabNotices are matched to this array by index and must keep its order.
        Tabs[Array.IndexOf(shelves, _shelf)].On = true;
        for (var i = 0; i < TabNotices.Length; i++) TabNotices[i].Active = HangarUpgrade.HasNews(shelves[i]);
        var (owned, level, highest) = (_shelf.IsOwned(_type), _shelf.LevelOf(_type), _shelf.HighestLevelOf(_type));
        Portrait.Sprite = _shelf.PictureOf(_type, _shelf.RankOf(_type));
        Portrait.Tint = owned ? Colour.White : new Colour(0.25f, 0.3f, 0.5f);
        Name.Text = _shelf.NameOf(_type);
        Level.Text = $"{ScriptLocalization.level} {level}/{highest}";
        // The cast keeps the fraction: level 30 of 40 fills 0.75 of the bar, where whole numbers
        // would give 0.
        LevelBar.Value = level / (float)highest;
        (Level.Object.Active, LevelBar.Object.Active) = (owned, owned);
        var staysBehind = owned && _shelf != HangarShelf.Ships && !_shelf.IsIn(squad, _type);
        About.Text = staysBehind ? ScriptLocalization.msg_not_in_squad : _shelf.ArmsOf(_type);
        // Passing null for something locked or at its highest level leaves the gains blank.
        Strength.Show(_shelf.StrengthAt(_type, level), owned && level < highest ? _shelf.StrengthAt(_type, level + 1) : null);
        ShowRank(owned);
        ShowButtons(owned, level >= highest, _shelf.IsIn(squad, _type));
    }

    private void ShowRank(bool owned)
    {
        var rank = _shelf.RankOf(_type);
        RankSign.Sprite = $"rank_{(int)rank}";
        btnEvolve.Object.Active = owned && rank < Rank.X6;
        // Leaves before the next rank's price is asked for, which the top rank does not have.
        if (!btnEvolve.Object.Active) return;
        var (own, general) = _shelf.CardsOf(_type);
        EvolveCards.Text = $"{own + general}/{_shelf.PriceOfRank(rank + 1).Cards}";
        EvolveNotice.Active = HangarUpgrade.CanEvolve(_shelf, _type);
    }

    private void ShowButtons(bool owned, bool atTop, bool isIn)
    {
        var price = PriceNow;
        // An amount of zero hides the price as well, as for something without a gem price.
        var hasPrice = price.Amount > 0 && !(owned && atTop);
        UpgradeText.Text = !owned ? ScriptLocalization.unlock : atTop ? ScriptLocalization.label_max : ScriptLocalization.upgrade;
        (PriceIcon.Object.Active, Price.Object.Active) = (hasPrice, hasPrice);
        (PriceIcon.Sprite, Price.Number) = (price.Picture, price.Amount);
        Price.Tint = price.IsAffordable ? Colour.White : Colour.Parse("FF8A8A");
        // Comes after the gem price to replace it: with both on offer the player sees cards, such
        // as 12/40. General cards are left out, as Unlock does not take them.
        if (!owned && _shelf.UnlockOf(_type) is { Cards: > 0 and var cards }) ShowCards(_shelf.CardsOf(_type).Own, cards);
        // What only a campaign level opens says which one.
        var mustWait = !owned && !HangarUpgrade.IsEarned(_shelf, _type) && _shelf.UnlockOf(_type) is { Gems: <= 0, Cards: <= 0 };
        if (mustWait) UpgradeText.Text = HowToUnlock;
        // Has to follow ShowCards, which may have switched the price on.
        UpgradeText.Object.LocalPosition = new Vector2(0, Price.Object.Active ? TextAbovePrice : TextAlone);
        // Stays usable when the player has too little, so that the tap can lead to the shortage
        // message or an offer.
        btnUpgrade.Usable = !mustWait && !(owned && atTop);
        btnEquip.Object.Active = owned && !(isIn && IsLastShip);
        // Alone, the gold button stands in the middle.
        btnUpgrade.Object.LocalPosition = btnUpgrade.Object.LocalPosition with { X = btnEquip.Object.Active ? UpgradeBesideEquip : 0 };
        EquipText.Text = isIn ? ScriptLocalization.unequip : ScriptLocalization.equip;
    }

    private void ShowCards(int own, int needed)
    {
        (PriceIcon.Object.Active, Price.Object.Active) = (true, true);
        PriceIcon.Sprite = SpriteNameConst.SPECIFIC_CARD;
        Price.Text = $"{own}/{needed}";
        Price.Tint = own >= needed ? Colour.White : Colour.Parse("FF8A8A");
    }

    private void Celebrate()
    {
        Sound.Play("Upgrade");
        ShowAll();
        // Switching off first makes the effect start over when it is still on from the last tap.
        Flash.Active = false;
        Flash.Active = true;
        // Finishes a bounce still under way, so that quick taps do not leave two tweens working on
        // one scale.
        Tweens.CompleteAll(Portrait.Object);
        Portrait.Object.LocalScale = new Vector2(1.12f);
        Portrait.Object.ScaleTo(1, 0.3f).Ease(Ease.OutBack).Real().For(Portrait.Object);
    }

    private static void Refuse(string text)
    {
        Sound.Play("Denied");
        Notifier.Tell(text, clickSuccess: false);
    }

    /// <summary>Where the hangar was opened from.</summary>
    public enum OpenFrom
    {
        Home = 0, BossAssault = 1, CampaignNormal = 2, CampaignExtra = 3, Endless = 4, Tournament = 5, Trial = 6, Clan = 7, Event = 8, PvpCompetition = 9,
    }
}
