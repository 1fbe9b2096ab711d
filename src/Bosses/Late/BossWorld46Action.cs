/*
 * Runs a boss made of a face, a hand and a bell, each a piece with its own poses and coroutines.
 * Most skills only trigger a pose on a piece; the gifts and the falling bell are separate steps,
 * StartSkill3 and BellAttack. The hand and the bell make their objects in OnBossRestart and reuse
 * them for each cast. PowerUp passes the current tier's values to the shots and pieces, and death
 * stops the hand and the bell.
 */
using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>The snow giant: his face blows snow, his hand throws missiles and gifts, his bell leaves lightning.</summary>
public sealed class BossWorld46Action : PhaseBaseBossPowerUp
{
    public BrxShotCtrl gunSkillSpecial = null!, gunSkill1 = null!;
    public FaceController_BossW46 faceController = null!;
    public HandRightController_BossW46 handRightController = null!;
    public BellController_BossW46 bellController = null!;
    public BrxNwayShotBossW46 bullet1_Skill1 = null!, bullet2_Skill1 = null!;
    public BrxHomingShot bullet_Skill2 = null!;
    public BaseBonusBossPowerUp<int> numberBullet = new();
    public BaseBonusBossPowerUp<float> tweenDuration = new(), delayBullet = new(), accelerationBullet = new(), timeMeteorMove = new(),
        timeLightningExist = new();

    /// <summary>
    /// Used in two places that must agree: PowerUp starts the sad face at this tier, and
    /// PlayAnimIdle picks the sad idle pose from it on.
    /// </summary>
    public const int SadTier = 5;

    public void SkillSpecial_SprayShoot() => gunSkillSpecial.StartIfIdle();

    public void Skill1_SnowRotate()
    {
        faceController.PlayAnimAttack();
        gunSkill1.StartIfIdle();
    }

    public void Skill2_Missle() => handRightController.PlayAnimSkill2();

    public void Skill3_GiftMeteor() => handRightController.PlayAnimSkill3();

    public void Skill4_BellExplode() => bellController.ReadyAttack();

    protected override void OnDeathBegins()
    {
        faceController.PlayAnimDie();
        // The hand is stopped before its gifts burst, so that no new gift is sent out after the
        // explosions.
        handRightController.StopAction();
        handRightController.BurstGifts();
        bellController.StopAction();
    }

    protected override void PowerUp()
    {
        // Compared for equality so that the change plays at this one tier and not again at later
        // ones. It relies on PowerUp running with exactly this value.
        if (IndexPower == SadTier) faceController.PlayAnimSadFace();
        bullet1_Skill1.tweenDuration = bullet2_Skill1.tweenDuration = FloatCalPowerStats(tweenDuration);
        bullet1_Skill1.delayBullet = bullet2_Skill1.delayBullet = FloatCalPowerStats(delayBullet);
        bullet_Skill2.m_bulletNum = bullet_Skill2.m_wayNum = IntCalPowerStats(numberBullet);
        bullet_Skill2.m_accelerationSpeed = FloatCalPowerStats(accelerationBullet);
        (handRightController.TimeMove, bellController.TimeExist) = (FloatCalPowerStats(timeMeteorMove), FloatCalPowerStats(timeLightningExist));
    }
}

public sealed class BossWorld46Collision() : TierCollision(flashes: false);

/// <summary>A piece of the snow giant with poses of its own.</summary>
public abstract class GiantPiece : Behaviour, IBossPart
{
    /// <summary>
    /// Looked up at the first use and then kept.
    /// </summary>
    protected Poses anim => field ??= Object.Need<Poses>();

    /// <summary>
    /// Found by going up the hierarchy, so a piece has to sit under its boss.
    /// </summary>
    protected BossAction bossObj => field ??= Object.GetInParent<BossAction>()!;

    /// <summary>
    /// Pieces that make objects of their own override this and call it first, so that their poses
    /// are reset as well.
    /// </summary>
    public virtual void OnBossRestart() => anim.Reset();

    public void StopAction()
    {
        // Ends the running coroutines first, so that no delayed step changes the piece after its
        // poses are reset.
        StopAll();
        anim.Reset();
    }
}

/// <summary>His face, which turns sad near his end.</summary>
public sealed class FaceController_BossW46 : GiantPiece
{
    public void PlayAnimAttack() => anim.Trigger("isAttack");

    public void PlayAnimSadFace() => anim.Trigger("isChange");

    /// <summary>
    /// With SadTier at 5, phase 4 gives the usual idle pose and phases 5 and up the sad one.
    /// </summary>
    public void PlayAnimIdle() => anim.Trigger(bossObj.phaseBoss >= BossWorld46Action.SadTier ? "isIdle2" : "isIdle");

    public void PlayAnimDie() => anim.Trigger("isDie");
}

/// <summary>His hand: it throws missiles, and gifts that fall back down.</summary>
public sealed class HandRightController_BossW46 : GiantPiece
{
    public BrxShotCtrl gunSkill2 = null!, gunSkill3 = null!;
    public SceneObject giftPrefab = null!;

    /// <summary>
    /// The length is also the number of gifts in one cast, since IESkill3 goes through the whole
    /// array.
    /// </summary>
    private readonly SceneObject[] gift = new SceneObject[8];

    /// <summary>Seconds that a gift falls.</summary>
    public float TimeMove { get; set; }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        for (var i = 0; i < gift.Length; i++) gift[i] = bossObj.Make(giftPrefab);
    }

    public void PlayAnimSkill2()
    {
        anim.Trigger("isAttack1");
        // The missiles leave 0.4 seconds after the pose is triggered, so a change to that pose may
        // need a change here.
        this.After(0.4f, hand => hand.gunSkill2.StartIfIdle());
    }

    public void PlayAnimSkill3() => anim.Trigger("isAttack2");

    public void StartSkill3() => _ = Run(IESkill3());

    public void PlayAnimIdle() => anim.Trigger("isIdle");

    /// <summary>Those that still fall go with the giant, and are seen to.</summary>
    public void BurstGifts()
    {
        // Only shows the explosions; the gifts are not switched off here.
        foreach (var one in gift)
            if (one.Active) _ = Fu.SpawnExplosion(EffectList.Instance?.EnemyTriggerBulletBurstShot, one.Position);
    }

    private IEnumerator IESkill3()
    {
        gunSkill3.StartIfIdle();
        // The gun fires first and the gifts follow two seconds later, one each half second. The
        // eighth starts 2 + 7 * 0.5 = 5.5 seconds into the cast.
        yield return Wait.Seconds(2);
        foreach (var one in gift)
        {
            // Each fall is a coroutine of its own, so several gifts can be in the air while the
            // loop goes on.
            _ = Run(Fall(one, new Vector2(Rng.Play.Range(-3, 3), BossArena.Top + 1)));
            yield return Wait.Seconds(0.5f);
        }
    }

    private IEnumerator Fall(SceneObject one, Vector2 start)
    {
        one.ShowAt(start);
        // Falls straight down to the mirrored height: were Top 5, from 6 to -6. The coroutine
        // resumes when the move is over, and only then hides the gift.
        yield return one.MoveTo(start with { Y = -start.Y }, TimeMove).Ease(Ease.Linear);
        one.Active = false;
    }
}

/// <summary>His bell: it drops from the top of the screen, and lightning stays where it lands.</summary>
public sealed class BellController_BossW46 : GiantPiece
{
    public SceneObject fxBellPrefab = null!, fxLightningPrefab = null!, fxWarningPrefab = null!;

    private SceneObject fxBell = null!, fxLightning = null!, fxWarning = null!;

    /// <summary>Seconds that the lightning stays after the bell has gone.</summary>
    public float TimeExist { get; set; }

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        (fxBell, fxLightning, fxWarning) = (bossObj.Make(fxBellPrefab), bossObj.Make(fxLightningPrefab), bossObj.Make(fxWarningPrefab));
    }

    /// <summary>
    /// Only plays the pose. The bell itself comes down through BellAttack.
    /// </summary>
    public void ReadyAttack() => anim.Trigger("isAttack");

    public void BellAttack()
    {
        anim.Trigger("isIdle");
        // Keeps the bell at least one unit away from either side edge.
        _ = Run(StartBellAttack(Rng.Play.Range(1 - BossArena.Right, BossArena.Right - 1)));
    }

    private IEnumerator StartBellAttack(float x)
    {
        // The warning stands one unit below the top edge and the bell waits two units higher, just
        // above the screen.
        var top = BossArena.Top - 1;
        fxWarning.ShowAt(new Vector2(x, top));
        fxBell.ShowAt(new Vector2(x, top + 2));
        yield return Wait.Seconds(1);
        fxWarning.Active = false;
        // Lands at a random height between -top and -1.5, so below the middle of the screen.
        _ = fxBell.MoveTo(new Vector2(x, Rng.Play.Range(-top, -1.5f)), 0.4f).Ease(Ease.Linear);
        SoundManager.SoundHourBossRubik();
        // Counted from the start of the drop. The fall takes 0.4 seconds, so the bell lies still
        // for 1.1 before the lightning strikes.
        yield return Wait.Seconds(1.5f);
        // The position is read after the landing; read any earlier, it would put the lightning in
        // the bell's path instead of at its end.
        fxLightning.ShowAt(fxBell.Position);
        SoundManager.Play("SkillThunder");
        yield return Wait.Seconds(0.5f);
        fxBell.Active = false;
        // The lightning has already stood for half a second beside the bell, so it is seen for
        // TimeExist + 0.5 seconds in all.
        yield return Wait.Seconds(TimeExist);
        fxLightning.Active = false;
    }
}
