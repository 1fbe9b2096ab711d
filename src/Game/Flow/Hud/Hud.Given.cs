namespace Quorvel.Game.Flow;

// What these classes offer besides, and the game itself never calls.

public sealed partial class PanelUITop
{
    private const int MostEventItems = 150;

    /// <summary>What was collected of an event outside its own levels.</summary>
    public int numResourcesBonusCampain { get; private set; }

    public int numCoinBonusEndless => Loot.GoldOfWaves;

    public int numEnergy => Loot[ItemTypeEnum.Energy];

    public int numResourcesBonusEvent => Loot.EventResources;

    public int numResourcesCardZeziRuvuzed => Loot[ItemTypeEnum.CardZeziRuvuzed];

    /// <summary>Into the level's takings, or straight into the save.</summary>
    public void SetTextCoin(Why_SourceSink why, Where_SourceSink where, string detail, int add, bool isCacheInGame)
    {
        if (isCacheInGame)
        {
            Loot.Add(ItemTypeEnum.Gold, add);
            return;
        }
        CurrencyBarInGame.PlayCoins(add);
        Purse.Gold.Add(add, why, where, detail);
        lnumCoin.Number = CacheGame.GetTotalCoin();
    }

    /// <summary>Outside an event's own levels only so many count in a day.</summary>
    public void SetTextResourcesEvents(int add)
    {
        ModeRules.Now.TakeEventItems(add);
        if (GameContext.modeGamePlay is GameContext.ModeGamePlay.Campaign or GameContext.ModeGamePlay.EndLess && CacheGame.GetNumItemEvent() <= MostEventItems)
            lNumEventResources.Number = numberResourceEventOrigi + (numResourcesBonusCampain += add);
    }

    public void SetTextGem(Why_SourceSink why, Where_SourceSink where, string detail, int add, bool isInGame)
    {
        SoundManager.SoundGetCoinSmall();
        if (isInGame)
        {
            Loot.TakeGems(add);
            return;
        }
        Purse.Gems.Add(add, why, where, detail);
        lnumGem.Number = CacheGame.GetTotalGem();
    }

    public void SetTextResourcesEventWeekly(int add) => Loot.Add(ItemTypeEnum.WeeklyMedal, add);

    public void SetUiAddAircraftCard(int type) => Loot.TakeCard(EnumUltils.Parse($"Aircraft{type}Card", ItemTypeEnum.AircraftGeneralCard));

    public void SetUiAddWingCard(int type) => Loot.TakeCard(EnumUltils.Parse($"Wing{type}Card", ItemTypeEnum.WingGeneralCard));

    public void SetUiAddDroneCard(int type) => Loot.TakeCard(EnumUltils.Parse($"Drone{type}Card", ItemTypeEnum.DroneGeneralCard));

    public void SetUiAddEnergy() => Loot.TakeEnergy();

    public void SetTextScore(long add) => MainScene.Instance?.AddScore(add);
}

public sealed partial class MainButton
{
    /// <summary>For a developer's own button: swaps the ship in the middle of a fight.</summary>
    public static void ButtonInitPlayerTest() => AllPlayerManager.Instance?.playerCampaign.InitAircraftBackup(AircraftTypeEnum.RozereraR);
}

public sealed partial class PanelBossHealbar
{
    public void HideBossHealbarClanWar() => Show(bgHealbar_BorderClanWar, false);

    public void ChangeActiveTimeBossOverride(bool isActive) => ChangeActiveTimeBossNewOverride(isActive);

    /// <summary>Lets the screen's edge glow red.</summary>
    public void ChangeEffectWarning(float from, float to, float duration, PlayStyle style, bool isReset)
    {
        effectWarning.From = from;
        effectWarning.To = to;
        effectWarning.Duration = duration;
        effectWarning.Style = style;
        ChangeActiveEffectWarning(true);
        if (isReset) effectWarning.Restart();
        else effectWarning.PlayForward();
    }

    public void ChangeTimeBossOverride(float time) => ChangeTimeBossNewOverride(time);

    public void ShowEffectHealthBoss(bool isLoop = false) => ShowEffectHealthBossNew(isLoop);
}

public sealed partial class UIIngameTopInfo
{
    /// <summary>Lives are counted and not shown: their label says the health in percent.</summary>
    public void SetTextLife(int number)
    {
    }
}

public sealed partial class CurrencyBarInGame
{
    public void AddEnergyTop(int amount, Why_SourceSink why, Where_SourceSink where, string detail, bool isSendCS)
    {
        if (lEnergy != null) Count(lEnergy, CacheGame.GetTotalEnergy(), amount, timeDurationAddEnergy);
        Purse.Energy.Add(amount, why, where, detail, isSendCS);
    }
}

/// <summary>Charges that block a hit, on a pilot's badge: laid out for two, three or four; each bursts when it is spent.</summary>
public sealed class ShieldBlockDmgPilotBooster : Behaviour
{
    public TweenPart[] listTwoShields = [], listThreeShields = [], listFourShields = [];

    private TweenPart[] _listShieldUse = [];

    public void BreakShield() => Array.Find(_listShieldUse, burst => burst.Object.Active && !burst.IsPlaying)?.Restart();

    public void SetActiveShield(bool value)
    {
        foreach (var burst in _listShieldUse)
        {
            burst.Object.Active = value;
            burst.Pause();
            burst.ResetToBeginning();
        }
    }

    public void LoadShield(int number) =>
        _listShieldUse = number switch { 2 => listTwoShields, 3 => listThreeShields, 4 => listFourShields, _ => _listShieldUse };
}

/// <summary>Puts a charge away when its burst has ended.</summary>
public sealed class DeactiveShieldBlockDmg : Behaviour
{
    public void DeactiveShield() => Object.Active = false;
}
