namespace Quorvel.Game.Flow;

/// <summary>A bonus card: what it says, how often it may be picked in a level, and what it does.</summary>
/// <param name="term">Its title; the description's term ends in "_descreption".</param>
public abstract class ItemBonus(int icon, int mostPicks, string term)
{
    public const int Unlimited = 9999;

    /// <summary>What the strongest cards cost: this share of the life that is left.</summary>
    protected const float LifePaid = 0.5f;

    public int numChosen { get; set; }

    public string nameSpriteIcon => $"Talent{icon}";

    public int cnt => mostPicks;

    public string title => LocalizationManager.GetTranslation(term);

    public virtual string description => Fill(Describe("_descreption"));

    /// <summary>Cards that this one makes worthless.</summary>
    public virtual int[] Supersedes => [];

    protected abstract string Notice { get; }

    protected static IReadOnlyList<Squad> Squads => MainScene.Instance?.Squads ?? [];

    public virtual void OnClick()
    {
        BuffPowerAllSquads();
        ShowNotification(Fill(Notice));
    }

    public void BuffPowerAllSquads()
    {
        foreach (var squad in Squads) ActionBuff(squad);
    }

    public static void ShowNotification(string text) => Notifier.Tell(text, clickSuccess: true, 2.5f);

    protected virtual void ActionBuff(Squad squad) { }

    /// <summary>Puts the card's numbers into what it says before and after the pick.</summary>
    protected virtual string Fill(string text) => text;

    protected string Describe(string ending) => LocalizationManager.GetTranslation(term + ending);

    protected static void GiveShipSkills(Squad squad, int uses)
    {
        squad.AcObject.ChangeUsingSkillNumber(uses);
        if (squad == Squad.current) squad.AcObject.playerInitScript.Skills.CoolDownButtonReadyAgain(0);
    }

    protected static void PayLife(Squad squad) => ChangeLife(squad, -(int)(squad.AcObject.CurrentHP * LifePaid));

    protected static string FillWithPrice(string text) => text.Replace("%{num_1}", PercentText.Number(LifePaid));

    protected static void ChangeLife(Squad squad, int amount)
    {
        if (!squad.dead) squad.AcObject.ChangeHpCurrent(amount);
    }
}

/// <summary>A card that raises a weapon by some levels.</summary>
public abstract class ItemBonusLevels(int icon, string term) : ItemBonus(icon, 2, term)
{
    protected const int Levels = 15;

    protected override string Fill(string text) => text.WithNumber(Levels);
}

/// <summary>A card that lets a weapon come down every so many seconds.</summary>
public abstract class ItemBonusDrop(ItemBonusDrop.Weapon weapon, int seconds) : ItemBonus(11 + (int)weapon, 1, Terms[(int)weapon])
{
    /// <summary>The slowest card of the first weapon; each weapon has a card of 120 seconds and one of 90.</summary>
    private const int FirstSlowCard = 16;

    private static readonly string[] Terms = ["endless_hommingmissile", "endless_laser", "endless_wavecutter", "endless_bomb"];

    public enum Weapon { Missile, Laser, WaveCutter, Bomb }

    public override int[] Supersedes => seconds switch { 60 => [Slowest, Slowest + 1], 90 => [Slowest], _ => [] };

    protected override string Notice => ScriptLocalization.bonus_drop.Replace("%{name}",
        LocalizationManager.GetTranslation($"bonus_{weapon}".ToLowerInvariant()));

    private int Slowest => FirstSlowCard + 2 * (int)weapon;

    public override void OnClick()
    {
        var session = MainScene.Instance!;
        Action drop;
        switch (weapon)
        {
            case Weapon.Missile: (session.timeHommingMissile, drop) = (seconds, session.DropItemHommingMissile); break;
            case Weapon.Laser: (session.timeLaser, drop) = (seconds, session.DropItemLaser); break;
            case Weapon.WaveCutter: (session.timeWaveCutter, drop) = (seconds, session.DropItemWaveCutter); break;
            default: (session.timeBomb, drop) = (seconds, session.DropItemBomb); break;
        }
        drop();
        ShowNotification(Fill(Notice));
    }

    protected override string Fill(string text) => text.Replace("%{time}", $"{seconds}");
}

/// <summary>A card that gives the ships' shots ten more chances in a hundred to do something special.</summary>
public abstract class ItemBonusRounds(int icon, string term) : ItemBonus(icon, 2, term)
{
    protected const int Chance = 10, Seconds = 5;

    public override string description => base.description.Replace("%{percent}", $"{Chance}");

    protected static SpecialDamage Special => Squads.Count > 0 ? Squads[0].AcObject.Special : default;
}
