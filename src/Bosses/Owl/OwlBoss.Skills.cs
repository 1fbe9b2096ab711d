/*
 * Plays the owl's entrance and the skills of its normal phases, each a routine of timed steps. A
 * skill looks up its entry in the current phase by name, plays its clip, waits for the moment of
 * the strike and then fires or moves. The flag isUsingSkill is up meanwhile; most skills close
 * with EndSkill, while some lower the flag themselves because part of their work goes on. Fire
 * balls outlive the skill that sends them, and StartRandom keeps choosing which of them shoot.
 */
using System.Collections;

namespace GAME_ZIZUR._5Pello.Scripts.BossOwl.Boss;

// Its entrance and its normal skills, step by step.
public abstract partial class OwlBoss
{
    /// <summary>
    /// Matched by index to the five high spears, from right to left. They form an arc whose outer
    /// ends are highest and turned the most.
    /// </summary>
    private static readonly (Vector2 Place, float Turn)[] HighPlaces = [(new(3, 2), 10), (new(1.5f, 1.5f), 5), (new(0, 1.3f), 0), (new(-1.5f, 1.5f), -5),
        (new(-3, 2), -10)];

    private IEnumerator StartAppear()
    {
        // The owl can't be touched until its roar is over, about 2.1 seconds from here.
        SetCollider(false);
        OpenShield(false);
        bossChangeAnim.PlayAnimAppear(0.4f, 0);
        yield return Wait.Seconds(0.075f);
        PutAt(new Vector2(0, 2));
        yield return Wait.Seconds(0.5f);
        OpenShield(true);
        Land();
        Get<BossStaging>()?.Roar();
        yield return Wait.Seconds(1.5f);
        bossChangeAnim.SetTimeScale(1);
        SetCollider(true);
    }

    private void Land()
    {
        PlaySound(soundAppear);
        fx_explosion.ShowAndPlay();
        Shake(0, -1, 0.3f);
    }

    private IEnumerator StartAttack()
    {
        var entry = GetActionInPhase("atk_normal");
        isUsingSkill = true;
        yield return Wait.Seconds(1);
        (isMoveOutPath, shield.isActiveDefend) = (true, true);
        LeavePath();
        spears[0].SetColliderBox(true);
        bossChangeAnim.PlayAnimAttack(HasShield);
        yield return Wait.Seconds(1);
        PlaySound(entry);
        // Aims once, at a point 2 above the ship, and does not follow it afterwards.
        MoveTo(Ship + new Vector2(0, 2), 1);
        yield return Wait.Seconds(0.4f);
        PlaySound(entry);
        yield return Wait.Seconds(0.35f);
        PlaySound(entry);
        yield return Wait.Seconds(0.7f);
        // isMoveOutPath is lowered only after this way back. Until then OwlCollision guards the
        // body, for 3.45 seconds in all from the end of the wind-up.
        MoveTo(oldBossPos, 1);
        yield return Wait.Seconds(1);
        (isMoveOutPath, shield.isActiveDefend) = (false, false);
        spears[0].SetColliderBox(false);
        EndSkill();
    }

    private IEnumerator StartDefend()
    {
        yield return null;
        bossChangeAnim.PlayAnimDefend();
    }

    private IEnumerator StartSkill0_Attack()
    {
        bossChangeAnim.SetTimeScale(1);
        if (!HasShield)
        {
            bossChangeAnim.PlayAnimRestoreShield();
            yield return Wait.Seconds(1);
        }

        yield return Wait.Seconds(1);
        // Taken after the waits, because the owl may have moved during them; it returns here
        // before the path goes on.
        var left = Object.Position;
        MoveTo(new Vector2(0, 1), 0.5f);
        bossChangeAnim.PlayAnim("skill 0_2");
        shield.MoveToPlayer(Ship);
        yield return Wait.Seconds(1.5f);
        MoveTo(left, 0.5f);
        yield return Wait.Seconds(0.8f);
        ResumePath();
        fx_overdrive.ShowAndPlay();
    }

    private IEnumerator Skill1(float maxHpBall)
    {
        var entry = GetActionInPhase("skill1_5balls");
        // Phases beyond the list use its last set: with three sets, phase 4 reads index 2. The
        // list must not be empty.
        var places = listBallPosition[Math.Min(phaseCurrent, listBallPosition.Count - 1)].listBallPosition;
        yield return Wait.Seconds(0.6f);
        // Comes before the balls are switched on, as they fill their health from it then. A ball
        // already in flight keeps its health and only gets the new maximum.
        foreach (var ball in _fireBalls) ball.setMaxHp(maxHpBall);
        BeginSkill();
        // With all balls still out there is nothing to send, so the flag is lowered here and the
        // rest is skipped.
        if (_fireBalls.TrueForAll(static ball => ball.InPlay))
        {
            isUsingSkill = false;
            yield break;
        }

        bossChangeAnim.PlayAimBallFire(HasShield);
        yield return Wait.Seconds(1);
        PlaySound(entry);
        for (var i = 0; i < _fireBalls.Count; i++)
        {
            var (ball, place) = (_fireBalls[i], places[i]);
            // Only missing balls are sent again; the others fly on undisturbed. The new ones enter
            // in a row at the top, at x -2.5, -1.2, 0.1, 1.4 and 2.7.
            if (ball.InPlay) continue;

            (ball.Object.Position, ball.Object.Active) = (new Vector2(1.3f * i - 2.5f, 6), true);
            ball.BelongTo(this);
            ball.MoveRandom(place.initPosition, place.timeDelay, place.minX, place.maxX, place.minY, place.maxY);
        }

        yield return Wait.Seconds(2);
        RandomChooseBall();
        yield return Wait.Seconds(1);
        EndSkill();
    }

    private IEnumerator StartRandom()
    {
        do
        {
            // Looked up anew each turn, so a change of phase takes effect from the next volley.
            var entry = GetActionInPhase("skill1_5balls");
            _activeBalls.Clear();
            foreach (var ball in _fireBalls)
                if (ball is { InPlay: true, isDestroy: false }) _activeBalls.Add(ball);

            _activeBalls.Shuffle();
            // The first few of a shuffled list are a random choice without repeats. If 3 are
            // wanted and 2 are left, both shoot.
            for (var i = 0; i < Math.Min(entry.dataExtra[1], _activeBalls.Count); i++) _activeBalls[i].StartShot();
            yield return Wait.Seconds(entry.dataExtraBonus[0]);
        }
        while (_activeBalls.Count > 0);
    }

    private IEnumerator Skill2()
    {
        var entry = GetActionInPhase("skill2_5spears");
        BeginSkill();
        yield return Wait.Seconds(0.6f);
        Play("skill 2");
        yield return Wait.Seconds(0.5f);
        for (var set = 0; set < entry.dataExtra[0]; set++)
        {
            PlaySound(entry);
            for (var i = 0; i < Five; i++)
            {
                var spear = _highSpears[i];
                (spear.Object.Position, spear.Object.Rotation, spear.Object.Active) = (HighPlaces[i].Place, HighPlaces[i].Turn, true);
                spear.fx_fade?.Play();
                yield return Wait.Seconds(0.1f);
            }

            yield return Wait.Seconds(0.3f);
            PlaySound(entry, 1);
            foreach (var spear in _highSpears)
            {
                spear.Move();
                yield return Wait.Seconds(entry.dataExtraBonus[0]);
            }

            // Has to outlast the flight of the last spear, since all five are then hidden, to be
            // set up again for the next round.
            yield return Wait.Seconds(entry.dataExtraBonus[1]);
            Show(_highSpears, false);
        }

        EndSkill();
    }

    private IEnumerator Skill3()
    {
        // Counts for the shield even if the phase has no shot and the skill ends right below.
        shield.CountSkill();
        var shots = GetActionInPhase("skill3_maincannon").bulletData;
        if (shots.Count == 0) yield break;

        isUsingSkill = true;
        // Chosen once, so that the shot fired and the sound played belong together.
        var shot = AnyOf(shots);
        yield return Wait.Seconds(0.6f);
        Play("skill 3");
        yield return Wait.Seconds(1.1f);
        Fire(shot);
        SoundManager.SoundBullet(shot.soundBullet);
        yield return Wait.Seconds(4);
        EndSkill();
    }

    private IEnumerator Skill4(int numberTime, float timeDelay)
    {
        var entry = GetActionInPhase("skill4_2balls");
        BeginSkill();
        yield return Wait.Seconds(0.6f);
        Play("skill 4");
        yield return Wait.Seconds(0.5f);
        PlaySound(entry);
        _laserBalls[0].Descend(new Vector2(-2, 1));
        _laserBalls[1].Descend(new Vector2(2, 0));
        yield return Wait.Seconds(1);
        for (var shot = 0; shot < numberTime; shot++)
        {
            foreach (var ball in _laserBalls) ball.Warning();
            // The beams come 1 second into a warning of 1.75, so the lines are still fading as
            // they burn.
            yield return Wait.Seconds(1);
            PlaySound(entry, 1);
            foreach (var ball in _laserBalls) ball.ShotLaze();
            yield return Wait.Seconds(timeDelay);
        }

        // The owl is free again 3 seconds before the balls are cleared away, and takes its next
        // path only after that.
        isUsingSkill = false;
        yield return Wait.Seconds(1);
        foreach (var ball in _laserBalls) ball.Disappear();
        // Leaves time for the burst before the objects are switched off.
        yield return Wait.Seconds(2);
        foreach (var ball in _laserBalls) ball.Object.Active = false;
        TakeNextPath();
    }

    private IEnumerator Skill5()
    {
        var entry = GetActionInPhase("skill5_poke");
        LeavePath();
        BeginSkill();
        isMoveOutPath = true;
        MoveTo(Ship + new Vector2(0, 4.5f), 0.5f);
        yield return Wait.Seconds(0.6f);
        Play("skill 5_1");
        yield return Wait.Seconds(0.8f);
        PlaySound(entry);
        Poke(entry.bulletData[0].bulletInfo!);
        yield return Wait.Seconds(1);
        // Gun and effect stayed where the spear struck; they are taken back before the owl flies
        // home.
        RestorePositionGun();
        Attach(fx_poke.Object);
        MoveTo(oldBossPos, 0.5f);
        yield return Wait.Seconds(0.5f);
        isMoveOutPath = false;
        // A broken shield is mended first, so that it can take part in the second shot. One that
        // is still moving is left alone, and the shot is dropped.
        if (shield is { isDestroy: true, isMove: false })
        {
            bossChangeAnim.PlayAnimRestoreShield();
            shield.Mend();
        }

        if (!shield.isMove) ShotFromShield(entry.dataExtra[0]);
        EndSkill();
    }

    /// <summary>Leaves the gun planted where the spear struck.</summary>
    private void Poke(BrxShotCtrl gun)
    {
        // If an earlier poke was cut short, its gun is still detached, and the next line would
        // overwrite the only reference to it kept here.
        PutPokeGunBack();
        Detach(_pokeGun = gun.Object);
        gun.StartIfIdle();
        gun.Get<Sprite>()?.IsHidden = false;
        Detach(fx_poke.Object);
        // Detached first, then set upright, so the owl's own turn does not tilt it.
        fx_poke.Object.Rotation = 0;
        fx_poke.ShowAndPlay();
    }

    private IEnumerator StartShotFromShield(int timeDelay)
    {
        // Read before the wait, so the shot still belongs to the phase that ordered it. The entry
        // needs two shots: the first for the poke, the second for the shield.
        var entry = GetActionInPhase("skill5_poke");
        yield return Wait.Seconds(timeDelay);
        Play("skill 5_2");
        yield return Wait.Seconds(1);
        PlaySound(entry);
        Fire(entry.bulletData[1]);
        yield return Wait.Seconds(0.5f);
        PlaySound(entry);
        bossChangeAnim.PlayAnimIdle(HasShield);
        isUsingSkill = false;
        yield return Wait.Seconds(0.5f);
        PlaySound(entry);
    }

    private IEnumerator Skill6()
    {
        yield return Wait.Seconds(0.6f);
        var entry = GetActionInPhase("skill6");
        BeginSkill();
        Play("skill 6");
        yield return Wait.Seconds(1.2f);
        for (var strike = 0; strike < entry.dataExtra[0]; strike++)
        {
            SoundManager.SoundPlayer_WarnigBoss();
            var launcher = ListSpearLinear[Rng.Play.Range(0, ListSpearLinear.Count)];
            // Strikes beyond the list keep its last warning time: 2 and 1.5 give four strikes 2,
            // 1.5, 1.5 and 1.5. At least one is needed.
            launcher.timeWarning = entry.dataExtraBonus[Math.Min(strike, entry.dataExtraBonus.Length - 1)];
            launcher.Shot();
            // The same launcher may be drawn again, so its strike gets 1.5 seconds past the
            // warning before timeWarning can change.
            yield return Wait.Seconds(launcher.timeWarning + 1);
            PlaySound(entry);
            yield return Wait.Seconds(0.5f);
        }

        EndSkill();
    }
}
