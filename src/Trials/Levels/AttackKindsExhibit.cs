/*
 * Builds one enemy from template text for each attack kind and sets them all firing at once in a
 * grid. The kind goes into the template as the ID of its EnemyAction2017, so bodies, guns and
 * animations are alike and only the steps chosen by that ID differ. The effect list and the dead
 * zones are spawned before the first enemy, and each enemy is restarted before it is told to act.
 */
namespace Quorvel.Game.Combat;

/// <summary>One body for every kind that has attack steps of its own, and a scripted enemy that flies to its points below them.</summary>
public sealed class AttackKindsExhibit : IExhibit
{
    private const int Columns = 5;

    /// <summary>A body with two guns that takes a kind's steps.</summary>
    public static EnemyAction2017 Make(string kind, Vector2 place) => Templates.Read(kind, $"""
        <Object tag="Enemy" layer="Enemy">
          <EnemyAction2017 ID="{kind}" maxHP="100" gunCtrlList="@first; @second"/>
          <EnemyChangeAnimation tween_MuiTenXanh_Rung="@shiver" fx_VirusCrazy="@frenzy"/>
          <Object name="frenzy"><Particles Picture="glow" Rate="60" Loops="true" RunsAtOnce="false" IsLocal="true" Radius="0.5" Life="0.2,0.4"
              Speed="0.5,2" Size="0.3,0.6" Colours="E0FFA0 60FF40 10300800" Order="9"/></Object>
          <Object name="shiver">
            <TweenPosition From="-0.06,0" To="0.06,0" Duration="0.04" Style="PingPong" PlaysOnEnable="false" Clock="Game"/>
            <Object><Sprite Name="enemy_beetle" Size="1.1" Order="10"/><EnemyBody/></Object>
          </Object>
          <Use template="Gun" name="first">
            <BrxNwayShot m_bulletPrefab="OrbOrange" m_bulletNum="1" m_wayNum="1" m_bulletSpeed="4"/>
            <BrxShotCtrl><m_shotList><ShotInfo m_shotObj="@first" m_afterDelay="0.6"/></m_shotList></BrxShotCtrl>
          </Use>
          <Use template="Gun" name="second">
            <BrxNwayShot m_bulletPrefab="OrbViolet" m_bulletNum="2" m_wayNum="2" m_betweenAngle="20" m_bulletSpeed="4"/>
            <BrxShotCtrl><m_shotList><ShotInfo m_shotObj="@second" m_afterDelay="0.6"/></m_shotList></BrxShotCtrl>
          </Use>
        </Object>
        """).Copy(localPosition: place).Need<EnemyAction2017>();

    public void Show()
    {
        new SceneObject("session").Add<EffectList>();
        Templates.Spawn("DeadZones");
        foreach (var (number, kind) in AttackKind.Names.Index())
        {
            // Cells fill from left to right, five to a row, then two units lower. Kind number 7
            // falls in column 2 of row 1, which gives x = -3.6 + 2 * 1.8 = 0 and y = 6.8 - 2 =
            // 4.8.
            var enemy = Make(kind, new Vector2(-3.6f + number % Columns * 1.8f, 6.8f - number / Columns * 2f));
            enemy.Restart();
            enemy.ShootLoop(4);
        }
        // This enemy comes from the pool with a template of its own and goes to its points instead
        // of looping an attack.
        var scripted = BattlePools.EnemyPool.Spawn(Templates.Get("ScriptedSample"), new Vector2(0, -4)).Need<BaseEnemyAI>();
        scripted.Restart();
        scripted.SetGoToPoint();
    }
}
