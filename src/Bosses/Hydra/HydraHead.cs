using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>A side head, with a health and a small bar of its own.</summary>
public abstract class HydraHead : Behaviour, IBossPart
{
    public BossHydraAnimController animController = null!;

    /// <summary>Its health, in percent of the body's.</summary>
    public float percentHP = 12;

    /// <summary>Down in the second form.</summary>
    public bool isDead { get; private set; }

    public bool IsDown => headAction.currentHP < 1;

    public BossHydraAction bossObj => field ??= Object.GetInParent<BossHydraAction>()!;

    public EnemyAction2017 headAction => field ??= Object.Need<EnemyAction2017>();

    public Shape circleCollider2D => field ??= Object.Need<Shape>();

    public abstract BossHydraAnimHead Anim { get; }

    /// <summary>It has not fallen yet, so its loop of the first form may run.</summary>
    protected bool MayLoop { get; private set; }

    public virtual void OnBossRestart()
    {
        MayLoop = true;
        TakeShareOfHealth();
        Restore();
    }

    /// <summary>One that is down stays down.</summary>
    public void TakeShareOfHealth()
    {
        headAction.maxHP = Math.Max(1, (long)(bossObj.maxHP * (double)percentHP / 100));
        if (!IsDown) headAction.currentHP = headAction.maxHP;
    }

    public void Restore()
    {
        (headAction.currentHP, isDead) = (headAction.maxHP, false);
        Open(true);
    }

    /// <summary>Its hit area and its bar. They stay off while it is down, and during a set piece.</summary>
    public void Open(bool isOpen)
    {
        circleCollider2D.Enabled = isOpen && !IsDown && !bossObj.isOverride && !bossObj.bossFx;
        headAction.enemyHpBarIns?.Object.Active = circleCollider2D.Enabled;
    }

    public void Fall()
    {
        Anim.HeadChangeAnimOut();
        (isDead, MayLoop) = (bossObj.isForm2, false);
        Open(false);
        if (!isDead) bossObj.StartActionFrom2();
    }
}

/// <summary>The left head: in the first form it spits crystals.</summary>
public class BossHydraLeftHeadAction : HydraHead
{
    public BrxShotCtrl[] gun = [];

    public bool isShootLoop => MayLoop;

    public override BossHydraAnimHead Anim => animController.animHeadLeft;

    public void CrystalShootLoop(float timeLoop)
    {
        _ = Run(Loop(timeLoop));

        IEnumerator Loop(float seconds)
        {
            while (isShootLoop)
            {
                Anim.HeadChangeAnimAtk2_Atk1();
                yield return Wait.Seconds(1);
                gun.StartAll();
                yield return Wait.Seconds(seconds);
            }
        }
    }
}

/// <summary>The right head: it lays diamonds down the screen, and joins them with its laser.</summary>
public class BossHydraRightHeadAction : HydraHead
{
    public BossHydraBombLaserController bossHydraBombLaserController = null!;
    public BossHydraDiamon bossHydraDiamondPrefab = null!;
    public Particles? fx_RightHead, fx_Start;

    private const int DiamondsOfFirstForm = 4;
    private const float SecondsToOpenJaws = 0.42f;

    private readonly List<BossHydraDiamon> listBossHydraDiamond = [];

    public bool isLoop => MayLoop;

    public override BossHydraAnimHead Anim => animController.animHeadRight;

    public override void OnBossRestart()
    {
        base.OnBossRestart();
        listBossHydraDiamond.Clear();
    }

    public void BombCrystalLoop(float timeLoop)
    {
        _ = Run(Loop(timeLoop));

        IEnumerator Loop(float seconds)
        {
            while (isLoop)
            {
                _ = Run(LayBombs(listBossHydraDiamond, bossHydraDiamondPrefab, DiamondsOfFirstForm, closesHead: false));
                yield return Wait.Seconds(seconds);
            }
        }
    }

    /// <summary>Right and left in turn, by growing steps downwards; then the laser, unless the head has fallen meanwhile.</summary>
    public IEnumerator LayBombs(List<BossHydraDiamon> stock, BossHydraDiamon template, int count, bool closesHead)
    {
        Anim.HeadChangeAnimAtk1_Atk1();
        fx_Start?.Play();
        yield return Wait.Seconds(SecondsToOpenJaws);
        while (stock.Count < count) stock.Add(bossObj.MakeDiamond(template));
        var y = 2f;
        for (var i = 0; i < count; i++)
        {
            y = Math.Clamp(y + i * (bossObj.phase < 2 ? Rng.Play.Range(-1.5f, -1) : Rng.Play.Range(-1, -0.5f)), BossArena.Bottom, BossArena.Top);
            stock[i].Object.Position = new Vector2(i % 2 == 0 ? Rng.Play.Range(0, BossArena.Right) : Rng.Play.Range(BossArena.Left, 0), y);
            stock[i].Object.Light();
            yield return BossParts.UnslowedSeconds(0.15f);
        }
        Anim.HeadChangeAnimAtk1_Atk3();
        yield return BossParts.UnslowedSeconds(2);
        Anim.HeadChangeAnimAtk1_Atk1();
        yield return Wait.Seconds(SecondsToOpenJaws);
        if (IsDown)
        {
            foreach (var diamond in stock) diamond.Crumble();
            bossObj.EndBombCrystal();
            yield break;
        }
        if (closesHead) circleCollider2D.Enabled = false;
        bossHydraBombLaserController.StartLaserAction(Anim);
    }
}

/// <summary>The hit side of a head. One that falls in the second form grows back.</summary>
public abstract class HydraHeadCollision : BossCollision
{
    private const float SecondsToGrowBack = 4;

    private HydraHead _head = null!;

    protected abstract bool IsLeft { get; }

    protected override void OnWake()
    {
        base.OnWake();
        _head = Object.Need<HydraHead>();
        baseEnemy = _head.bossObj;
    }

    public override void TakeDamage(BulletDataBase damage, bool fromServer = false)
    {
        if (!IsOpen || !baseEnemy.isTakeDamage) return;
        var enemyObj = _head.headAction;
        enemyObj.currentHP -= BeforeTakeDamage(damage);
        enemyObj.enemyHpBarIns?.ChangeHPBar(enemyObj.currentHP, enemyObj.maxHP);
        if (_head.IsDown)
        {
            Pool_EffectDie();
            _head.Fall();
            if (_head.isDead) _ = Delay(SecondsToGrowBack, ActiveHead);
        }
        else
        {
            _head.Anim.Flinch();
            SoundManager.SoundBullet_Enemy();
        }
        AfterTakeDamage(damage, fromServer);
    }

    public override void Pool_EffectDie() => Fu.SpawnExplosion(EffectList.Instance?.EnemyDie, Object.Position);

    // During a set piece it stays down; the body restores it at the end.
    private void ActiveHead()
    {
        if (_head.bossObj.isOverride || !_head.IsDown) return;
        _head.Restore();
        _head.animController.ChangeAnimHeadShow(IsLeft);
    }
}

public class BossHydraHeadLeftCollision : HydraHeadCollision
{
    protected override bool IsLeft => true;
}

public class BossHydraHeadRightCollision : HydraHeadCollision
{
    protected override bool IsLeft => false;
}

public sealed class BossW16LeftHeadAction : BossHydraLeftHeadAction;

public sealed class BossW16RightHeadAction : BossHydraRightHeadAction;

public sealed class BossW16LeftHeadCollision : BossHydraHeadLeftCollision;

public sealed class BossW16RightHeadCollision : BossHydraHeadRightCollision;
