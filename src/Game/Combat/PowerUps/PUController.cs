namespace Quorvel.Game.Combat;

/// <summary>Gives the ship what it picks up, and ends what has a time.</summary>
public sealed class PUController : BrxSingletonMonoBehavior<PUController>
{
    private const int LevelsOfPowerUp = 3;
    private const float HealthOfChosenBoost = 0.25f;
    private const float RushOfSky = 2.5f;

    private readonly Dictionary<powerupName, PUBase> _kinds = [];
    private readonly Dictionary<powerupName, float> _chosen = [];

    /// <summary>The one of this battle.</summary>
    public static PUController Instance => instance!;

    /// <summary>Told with the kind and its amount.</summary>
    public event Action<powerupName, float>? Taken;

    /// <summary>The boosts that run now, for the display.</summary>
    public IEnumerable<PUBase2021> Running => _kinds.Values.OfType<PUBase2021>().Where(kind => kind.Value > 0);

    protected override void OnWake()
    {
        base.OnWake();
        AddInstantKinds();
        AddWeapons();
        AddBoosts();
    }

    protected override void OnUpdate()
    {
        foreach (var kind in _kinds.Values) (kind as PUBase2021)?.Advance();
    }

    public void Execute(SceneObject item, Aircraft ship)
    {
        if (item.Get<ItemController>() is not { } pickUp) return;
        Execute(pickUp.name, ship, item.Get<PuMonoData2021>()?.Now ?? 1);
    }

    public void Execute(powerupName name, Aircraft ship, float amount)
    {
        if (!_kinds.TryGetValue(name, out var kind)) return;
        Sound.Play(kind.Sound);
        if (kind is PUBase2021 boost) boost.Take(ship, amount);
        else kind.Do(ship, amount);
        if (kind is PUBase2021 on)
            PanelUITop.Instance?.SetUiPowerupItem(name, on.Seconds, on.Value, false, on.StaysWithShip ? -1 : name == powerupName.bulletLine ? amount : 0, !on.StaysWithShip && on.Value >= on.maxValue, on.StaysWithShip);
        PickUpShow.Show(name, ship, amount);
        Taken?.Invoke(name, amount);
    }

    /// <summary>A boost that the player chose before the level; the squad takes it when it is built.</summary>
    public void Choose(powerupName name, float amount) => _chosen[name] = amount;

    /// <summary>Forgets what the last level's squad had.</summary>
    public void ResetDataPoweup()
    {
        foreach (var boost in Running.ToArray()) boost.End();
    }

    public void ApplyChosen(Aircraft ship)
    {
        foreach (var (name, amount) in _chosen)
            switch (name)
            {
                case powerupName.hpUp or powerupName.heart: ship.ChangeHpMaxBonusPercent(HealthOfChosenBoost); break;
                case powerupName.atkUp: ship.ChangeMainWeaponPowerPercent(amount); break;
                case powerupName.spdUp: ship.ChangeMainWeaponSpeedGunPercentForever(amount); break;
                case powerupName.cdrUp: ship.ChangeUsingSkillCountdownTime(-amount); break;
                case powerupName.goldUp: ship.playerInitScript.ChangeCoinPercentBonus(amount); break;
                case powerupName.defUp: ship.reductionDamageRatio += amount; break;
            }
    }

    public void End(powerupName name) => ((PUBase2021)_kinds[name]).End();

    internal void SwitchSquad(Aircraft next)
    {
        foreach (var boost in Running.ToArray()) boost.MoveTo(next);
    }

    private void AddInstantKinds()
    {
        Loot(powerupName.coin, ItemTypeEnum.Gold, "GetCoinSmall");
        Add(new PUBase(powerupName.gem) { Sound = "GetCoinBig", Do = (ship, amount) => BattleLoot.Current.TakeGems((int)amount, ship.Object.Position) });
        Add(new PUBase(powerupName.energy) { Sound = "GetGem", Do = (ship, _) => BattleLoot.Current.TakeEnergy(ship.Object.Position) });
        Add(new PUBase(powerupName.cardAircraft) { Do = (ship, _) => BattleLoot.Current.TakeCard(CardManager.CardAirCraft_NoAcientTitan.GetRandom(), ship.Object.Position) });
        Add(new PUBase(powerupName.powerUp) { Do = (ship, amount) => ship.AddWeaponLevels(LevelsOfPowerUp * (int)MathF.Max(1, amount)) });
        Add(new PUBase(powerupName.activeSkill) { Do = (ship, _) => ship.ChangeUsingSkillNumber(1) });
        Add(new PUBase(powerupName.aircraftActiveSkill) { Do = GiveSkill });
        Add(new PUBase(powerupName.life) { Do = (ship, _) => ship.ChangeHpCurrent((int)(ship.maxHP * 0.3f)) });
        Add(new PUBase(powerupName.hp) { Do = (ship, amount) => ship.ChangeHpCurrent((int)(ship.maxHP * amount)) });
    }

    private void AddWeapons()
    {
        Weapon(powerupName.itemBulletHeatMissile, "GetItem", (ship, damage) => ship.damageHeatMissile = damage, ship => ship.ShotHeatMissileGun());
        Weapon(powerupName.itemBulletLaserBeam, "GetItemLaser", (ship, damage) => ship.damageLaserBeam = damage, ship => ship.ShotLaserBeam());
        Weapon(powerupName.itemBulletWaveCutter, "GetItemWaveCutter", (ship, damage) => ship.damageWaveCutter = damage, ship => ship.ShotWaveCutterGun());
        Weapon(powerupName.itemBulletSuperBoom, "GetItemBomb", (ship, damage) => ship.damageSuperBoom = damage, ship => ship.SuperBoom());
    }

    /// <summary>A weapon as strong as the main gun, and so much more as its row in the tables says.</summary>
    private void Weapon(powerupName name, string sound, Action<Aircraft, int> load, Action<Aircraft> fire) => Add(new PUBase(name)
    {
        Sound = sound,
        Do = (ship, _) =>
        {
            var power = ship.mainWeaponPower;
            load(ship, power + (int)(DamageItemPowerupInGameSheetSource.Get((int)name).Value[0] * power));
            fire(ship);
        },
    });

    private void AddBoosts()
    {
        Add(new PUBase2021(powerupName.atk, 30, 1) { Do = (ship, amount) => ChangeAttack(ship, amount), Undo = (ship, amount) => ChangeAttack(ship, -amount) });
        Add(new PUBase2021(powerupName.spd, 30, 1) { Do = (ship, amount) => ChangeSpeed(ship, amount), Undo = (ship, amount) => ChangeSpeed(ship, -amount) });
        Add(new PUBase2021(powerupName.bulletLine, 150, 4) { Do = ShowLines, Undo = (ship, _) => ship.DeactivePowerupBulletLine() });
        Add(new PUBase2021(powerupName.shield, 10, 1)
        {
            StaysWithShip = true, Do = (ship, _) => ship.ActivePowerupShield(), Undo = (ship, _) => ship.DeactivePowerupShield(),
        });
        Add(new PUBase2021(powerupName.superAttack, 8, 1)
        {
            StaysWithShip = true, Do = (ship, _) => BeginSuperAttack(ship), Undo = (ship, _) => EndSuperAttack(ship),
        });
    }

    private void Loot(powerupName name, ItemTypeEnum item, string sound) =>
        Add(new PUBase(name) { Sound = sound, Do = (ship, amount) => BattleLoot.Current.Add(item, (int)amount, ship.Object.Position) });

    private void Add(PUBase kind) => _kinds[kind.pName] = kind;

    private static void GiveSkill(Aircraft ship, float amount)
    {
        ship.ChangeUsingSkillNumber(1);
        ship.playerInitScript.Skills.CoolDownButtonReadyAgain(0);
    }

    // The sky rushes by as long as it lasts.
    private static void BeginSuperAttack(Aircraft ship)
    {
        ship.ShootPowerupSuperAttack();
        ChangeBackground.Instance?.ChangePercentSpeedBackGround(RushOfSky, RushOfSky);
    }

    private static void EndSuperAttack(Aircraft ship)
    {
        ship.StopShootPowerupSuperAttack();
        ChangeBackground.Instance?.ResetSpeedBG(1);
    }

    private static void ChangeAttack(Aircraft ship, float amount)
    {
        ship.ChangeMainWeaponPowerPercent(amount);
        ship.BonusAtkPowerUp += amount;
    }

    private static void ChangeSpeed(Aircraft ship, float amount)
    {
        ship.ChangeMainWeaponSpeedGunPercentForever(amount);
        ship.ChangeMainWeaponSpeedPercent(amount * 0.5f);
    }

    private void ShowLines(Aircraft ship, float added) => ship.ActivePowerupBulletLine((int)((PUBase2021)_kinds[powerupName.bulletLine]).Value);
}
