using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Star shells that burst where they hit.</summary>
public sealed class Wingman10Starlight : Wingman, IPowersFrom<WingM10StarlightSheetSource>
{
    public int numberWayBullet = 4;

    /// <summary>The blasts' radius as their templates have it.</summary>
    internal const float PlainRange = 0.9f;

    public float rangeExplore { get; private set; } = PlainRange;

    public override float BlastBonus => rangeExplore / PlainRange - 1;

    public void IncreaseRangeExplore(float amount) => rangeExplore *= 1 + amount;
    protected override void Take(RankBonus bonus)
    {
        if (bonus.Kind == RankBonusKind.BlastSize) IncreaseRangeExplore(bonus.Amount);
        else base.Take(bonus);
    }

    protected override void ShowRank()
    {
        foreach (var shot in listMainWeaponBrxSetData) shot.m_bulletNum = numberWayBullet;
    }
}

/// <summary>Gives a Starlight's shell the trail and the blast of the drone's level.</summary>
public sealed class BulletWingman10ChangeData : Behaviour
{
    public BulletPlayerValue bulletPlayerValue = null!;

    /// <summary>One of each for every step of power.</summary>
    public SceneObject[] listTrail = [], listFx_Exp = [];

    public int indexGetSprite { get; private set; }

    protected override void OnEnable()
    {
        var side = AllPlayerManager.Ship?.playerInitScript;
        var starlight = side?.rightWingman as Wingman10Starlight ?? side?.leftWingman as Wingman10Starlight;
        listTrail[indexGetSprite].Active = false;
        indexGetSprite = Math.Min(starlight?.PowerStep ?? 0, listTrail.Length - 1);
        listTrail[indexGetSprite].Active = true;
        bulletPlayerValue.fx_explore = listFx_Exp[indexGetSprite];
    }
}

/// <summary>Swells, then lets go a flight of homing stars.</summary>
public sealed partial class Wingman4Tier2HomingStarlight : WingmanNew, IPowersFrom<WingM4T2HomingStarlightSheetSource>
{
    public TweenScale _tween = null!;

    public float rangeExplore { get; private set; } = Wingman10Starlight.PlainRange;

    public override float BlastBonus => rangeExplore / Wingman10Starlight.PlainRange - 1;

    /// <summary>Seconds from one flight to the next.</summary>
    public float fireRate => mainWeaponBrxShotCtrl!.m_shotList[1].m_afterDelay / mainWeaponBrxShotCtrl.FireRate;

    public void IncreaseRangeExplore(float amount) => rangeExplore *= 1 + amount;
    protected override IEnumerator AttackLoop() => Anim();

    protected override void Sheathe() => _tween.ResetToBeginning();

    protected override void Take(RankBonus bonus)
    {
        if (bonus.Kind == RankBonusKind.BlastSize) IncreaseRangeExplore(bonus.Amount);
        else base.Take(bonus);
    }

    private IEnumerator Anim()
    {
        while (true)
        {
            _tween.Object.Need<Sprite>().Name = mainWeaponSprite!;
            _tween.Duration = fireRate;
            _tween.Restart();
            yield return Pause(_tween.Duration);
            // The last run may still be in its closing rest.
            mainWeaponBrxShotCtrl!.StopShotRoutine();
            mainWeaponBrxShotCtrl.StartShotRoutine();
        }
    }
}
