namespace Quorvel.Game.Meta;

/// <summary>A booster that the player asks about, and where its icon is; -1 asks about boosters as such.</summary>
public readonly record struct BoosterQuestion(int Booster, int Rarity, Vector2 Place);

/// <summary>Three pages about the chosen pilot: story and boosters, the forte with its ships, and the bonus of the squads' pilots together.</summary>
public sealed class UIPilotProfile : Behaviour
{
    public static readonly News<BoosterQuestion> BoosterAsked = new(MessageID.ON_CLICK_BOOSTER_PILOT_INFO);

    private const float AlphaOfOtherShips = 0.7f;

    public Label lDesPilot = null!, lCooldown = null!, lLevelCD = null!, lDesSquad = null!, lDesForte = null!;
    public Button[] sBooster = [];
    public Button bInfoBooster = null!;
    public UIElementPilotSquad[] elementSquads = [];
    public Grid grid = null!;

    /// <summary>The ships of the forte: each one's background holds its icon.</summary>
    public Picture[] sBG = [];

    public UISpriteAnimation2[] sIcon = [];

    private PilotSheetSource? _pilot;

    public static string ForteText(int kind)
    {
        var text = PilotItem.DataForte.ElementAtOrDefault(kind) == null ? "" : LocalizationManager.GetTranslation($"pilot_forte_des_0{kind}");
        return kind switch
        {
            0 => text.Replace("%{per_dmg}", Percent(0)).Replace("%{sec_time}", $"{Value(1)}").Replace("%{per_dmg_max}", Percent(2)),
            1 => text.Replace("%{per_dmg}", Percent(0)),
            2 or 3 => text.Replace("%{per_dmg_max}", Percent(0)),
            4 => text.Replace("%{per_cent}", Percent(0)),
            5 => text.Replace("%{per_dmg}", Percent(1)),
            6 => text.Replace("%{per_dmg}", Percent(1)).Replace("%{per_dmg_max}", Percent(2)),
            7 => text.Replace("%{per_dmg}", Percent(0)).Replace("%{sec_time}", TimeUnits.Seconds(Value(1))),
            _ => "",
        };

        float Value(int place) => PilotItem.DataForte[kind][place];
        string Percent(int place) => PercentText.Of(Value(place));
    }

    protected override void OnWake()
    {
        bInfoBooster.Clicked.Add(() => Ask(-1, -1, bInfoBooster));
        foreach (var (place, icon) in sBooster.Index()) icon.Clicked.Add(() => Ask(_pilot!.Passive[place], _pilot.rarity, icon));
        foreach (var (row, element) in elementSquads.Index()) (element.index, element.lDes) = (row, lDesSquad);
    }

    protected override void OnEnable()
    {
        Listen(MessageID.ON_CHANGE_SQUAD_DATA, _ => SetDescriptionSquad());
        SetDescriptionSquad();
    }

    public void SetDescriptionInfo(int id, int star, ActionLoadInfoBar action)
    {
        var pilot = _pilot = PilotSheetSource.Get(id);
        if (action == ActionLoadInfoBar.OnChoseItem) PilotAvatar.TypeInto(lDesPilot, LocalizationManager.GetTranslation(pilot.description));
        lLevelCD.Text = ScriptLocalization.pilot_level.Replace("%{number}", $"{star}");
        if (pilot.IdPassive is >= 1 and <= 3) lCooldown.Text = TimeUnits.Seconds(QuibCacheGame.GetCoolDownTime(id, star));
        foreach (var (place, icon) in sBooster.Index())
        {
            icon.Object.Active = place < pilot.Passive.Length;
            if (icon.Object.Active) icon.Sprite = PilotAvatar.BoosterOf(pilot.Passive[place]);
        }
    }

    /// <summary>The ship of the pilot's own squad stands out; for one without a seat, the ship that is named.</summary>
    public void SetDescriptionForte(PilotData pilot, int aircraftType)
    {
        var (ships, flown) = (PelloGeneralExtension.forteList(pilot.id) ?? [],
            SquadRoster.Load().FirstOrDefault(squad => squad.PilotIndex == pilot.index)?.AircraftType ?? aircraftType);
        foreach (var (place, cell) in sBG.Index())
        {
            cell.Object.Active = place < ships.Length && AircraftSheetSource.GetDictionary().ContainsKey(ships[place]);
            if (!cell.Object.Active) continue;
            var ship = ships[place];
            sIcon[place].Play(HangarShelf.Ships.PictureOf(ship, HangarShelf.Ships.RankOf(ship)).TrimEnd('0'));
            (cell.Sprite, cell.Alpha) = ship == flown ? ("BG_engine_R5", 1) : ("BG_engine_R1", AlphaOfOtherShips);
        }
        grid.Arrange();
        lDesForte.Text = ForteText(PelloGeneralExtension.forteID(pilot.id));
    }

    public void SetDescriptionSquad() => lDesSquad.Text = string.Concat(elementSquads.Select(element => element.OnChangeSquadData()));

    public void OnInfoForte() => PanelTooltipInfo.Instance?.ShowInfo(ScriptLocalization.pilot_forte_info, 250);

    private void Ask(int booster, int rarity, Button at) =>
        Messages.Send(BoosterAsked, new BoosterQuestion(booster, rarity, at.Object.Position), this);
}

/// <summary>One of the bonuses that the squads' pilots can have together.</summary>
public sealed class UIElementPilotSquad : Behaviour
{
    public SceneObject gActive = null!, gDeActive = null!;
    public Label lPercent = null!;

    /// <summary>Its row of the table, and where it says what it asks for; both are the profile's to set.</summary>
    public int index { get; set; }

    public Label? lDes { get; set; }

    private PilotSquadSheetSource Row => PilotSquadSheetSource.Get(index);

    /// <summary>Its description while it is the bonus in force, else nothing.</summary>
    public string OnChangeSquadData()
    {
        PilotItem.LoadSquadBonus(out var inForce);
        (gActive.Active, gDeActive.Active, lPercent.Text) = (inForce == index, inForce != index, PercentText.OfShare(Row.dmg));
        return inForce == index ? SetDescription() : "";
    }

    public string SetDescription() => (Row.sameNation ? ScriptLocalization.pilot_msg_squad_same : ScriptLocalization.pilot_msg_squad_not_same)
        .Replace("%{num_pilot}", $"{Row.num}").Replace("%{star_pilot}", $"{Row.star}").Replace("%{percent_dmg}", PercentText.OfShare(Row.dmg));

    public void OnClick() => lDes?.Text = SetDescription();
}
