namespace Quorvel.Game.Bosses;

/// <summary>The boss's panel with all that it can show: the usual bar above, the clan war's below.</summary>
public sealed class BossBarsExhibit : IExhibit
{
    public void Show()
    {
        _ = new SceneObject("session").Add<EffectList>();
        var canvas = new SceneObject("bars");
        canvas.Add<Canvas>();
        var usual = Templates.Spawn("BossBars", canvas).Need<PanelBossHealbar>();
        usual.ShowBossHealBarNew(5);
        usual.ChangeBossHealbar(720, 1000);
        usual.ShowBossShield(0.6f, 700, 1000);
        usual.ChangeBossShield(660, 1000);
        usual.ChangeTimeBossOverride(9);
        usual.ChangeCountDrone(2, 6);
        usual.ShowEffectHealthBoss(isLoop: true);
        usual.ChangeEffectWarning(0.1f, 0.7f, 0.5f, PlayStyle.PingPong, isReset: true);
        var war = Templates.Spawn("BossBars", canvas, new Vector2(0, -300)).Need<PanelBossHealbar>();
        war.ShowBossHealbarClanWar(50, 100, 73, 50);
        war.ShowBossShieldClanWar(0, 100, 100);
        war.ChangeBossShieldClanWar(40, 100);
    }
}
