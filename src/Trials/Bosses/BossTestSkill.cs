namespace Quorvel.Game.Bosses;

/// <summary>Marks a boss whose attacks come in combinations.</summary>
public sealed class BossComboAttackCustom : Behaviour;

/// <summary>A developer's keys for a boss: each tries a skill at some health. In the gallery only.</summary>
public sealed class BossTestSkill : Behaviour
{
    public List<CustomTess> customTestSkill = [];

    protected override void OnUpdate()
    {
        foreach (var test in customTestSkill)
        {
            if (!DeveloperKeys.IsPressed(test.keyCode) || Get<BossAction>() is not { } boss) continue;
            if (test.percentHpBoss > 0) boss.currentHP = boss.maxHP * test.percentHpBoss / 100;
            if (test.isColliderBossEnable) boss.circleCollider?.Enabled = true;
            test.action.Invoke();
        }
    }
}

/// <summary>The same for bosses whose actions are delegates; a key may also hurt the boss.</summary>
public sealed class BossTestSkillNew : Behaviour
{
    public List<CustomTessNew> customTestSkill = [];

    protected override void OnUpdate()
    {
        foreach (var test in customTestSkill)
        {
            if (!DeveloperKeys.IsPressed(test.keyCode) || Get<BossAction>() is not { } boss) continue;
            if (test.damageBossPercent > 0) BossStage.Wear(boss, test.damageBossPercent / 100f);
            if (test.isColliderBossEnable) boss.circleCollider?.Enabled = true;
            test.action?.Execute();
        }
    }
}

[SettingsGroup]
public sealed class CustomTess
{
    public GameKey keyCode = GameKey.Confirm;
    public EventCalls action = new();
    /// <summary>Opens the boss to hits.</summary>
    public bool isColliderBossEnable = true;
    public int percentHpBoss = 100;
}

[SettingsGroup]
public sealed class CustomTessNew
{
    public GameKey keyCode = GameKey.Confirm;
    public UIEventDelegate.EventDelegateCustom? action;
    /// <summary>Opens the boss to hits.</summary>
    public bool isColliderBossEnable = true;
    public int damageBossPercent;
}
