namespace Quorvel.Game.Kit;

/// <summary>One gun of a scripted boss, with its waits.</summary>
[SettingsGroup]
public sealed class BulletInfo
{
    public BrxShotCtrl? bulletInfo;
    public float timeDelaySkill, timeDelayShoot;
}

/// <summary>The guns that one of a boss's named actions takes up.</summary>
[SettingsGroup]
public sealed class ActionPropertiesChange
{
    public string[] listAcitonName = [];
    public string actionName = "";
    public List<BulletInfo> bulletInfoData = [];
}

/// <summary>What changes below a share of a boss's health.</summary>
[SettingsGroup]
public sealed class PhaseElement
{
    public float hpPercent;
    public List<ActionPropertiesChange> listActionPropertiesChange = [];
}

/// <summary>A boss with its phases.</summary>
[SettingsGroup]
public sealed partial class MiniPhase
{
    public BaseEnemy enemyPrefab = null!;
    public List<PhaseElement> listPhaseElement = [];
}

public enum TypeOfAttack
{
    None = 0, attack1_jab_L = 1, attack1_jab_R = 2, attack1_jab_combo = 3, attack2_cross_punch_L = 4, attack2_cross_punch_R = 5, attack3_hook_L = 6,
    attack3_hook_R = 7,
}

/// <summary>One blow of a boss that boxes.</summary>
[SettingsGroup]
public sealed class ComboData
{
    public TypeOfAttack typeOfAttack;
    public float timeScale, timeNextAttack, position;
}

/// <summary>Blows that follow one another.</summary>
[SettingsGroup]
public sealed class ComboCustom
{
    public List<ComboData> comboData = [];
}
