using System.Collections;

namespace Quorvel.Game.Combat;

// How ships come, are struck, and leave.
public sealed partial class PlayerController
{
    private const float EntryDepth = 1.8f;
    private const float CoopOffset = 1.34f;
    private const float SecondsOfFirstEntry = 1.5f;
    private const float SecondsOfRush = 2.25f;
    private const float SecondsToCalmSpeed = 5;
    private const float SecondsOfReturn = 1;
    private const float SecondsToOpenFire = 0.25f;
    private const float SecondsOfHitShield = 1;
    private const float SecondsOfBackupShield = 2.6f;
    private const float SecondsOfDefeat = 1.4f;

    private Vector2? _lastSquadPos;
    private Routine? _entry;
    private Routine? _openFire;
    private Routine? _shieldEnd;
    private Aircraft? _shielded;
    private double _shieldEndsAt;
    private bool _isStartLeveled;

    /// <summary>Told once, when the first ship has arrived and is the player's to fly.</summary>
    public event Action? LevelBegins;

    public bool isPlayLeveled { get; set; }

    /// <summary>Remembers where the ship is, for the one that takes its place.</summary>
    public void OnBeforeChangeSquad() => _lastSquadPos = aircraftTrans?.Position ?? _lastSquadPos;

    public void SetAircraftTrans(bool isChangeSquad)
    {
        (_finger, _owed) = (-1, Vector2.Zero);
        PlayerStart(isChangeSquad);
    }

    /// <summary>Another ship comes into play: in place when the player chose it, else from below.</summary>
    public void PlayerStart(bool isChangeSquad)
    {
        DisableTweenShield();
        PlayerStopShoot();
        var ship = _side.aircraft!;
        if (isChangeSquad && _lastSquadPos is { } place)
        {
            Put(ship, place);
            ship.spr?.Flash();
            if (!_side.IsTeammate)
            {
                SoundManager.SoundEquid();
                Pool_EffectStartLevel();
            }
            Release(ship);
            StartPlayLevel();
        }
        else _entry = Run(FlyIn(ship, again: isPlayLeveled));
    }

    public void PlayerStartShoot()
    {
        _openFire?.Stop();
        _openFire = Delay(SecondsToOpenFire, _side.StartShoot);
    }

    public void PlayerStopShoot()
    {
        _openFire?.Stop();
        _side.StopShoot();
    }

    /// <summary>Ends the fly-in and every shield that it or a hit raised.</summary>
    public void DisableTweenShield()
    {
        _entry?.Stop();
        _shieldEnd?.Stop();
        EndShield();
    }

    public void StartPlayLevel()
    {
        if (_isStartLeveled) return;
        _isStartLeveled = true;
        _ = Delay(0.5f, BeginLevel);
    }

    /// <summary>The ship was hit: it blinks behind a shield, or the squad is lost. From the server: the partner was.</summary>
    public void PlayerDie(bool fromServer = false, bool isShowFxShield = true)
    {
        if (_side.aircraft is not { } ship) return;
        var shieldSeconds = SecondsOfHitShield + (_side.engineItem?.timeBonusActiveShield ?? 0);
        if (fromServer)
        {
            Shield(ship, shieldSeconds);
            return;
        }
        if (ship.CurrentHP > 0) LoseLife(ship, shieldSeconds + (_side.wing?.percentActiveShieldBonus ?? 0), isShowFxShield);
        else LoseSquad(ship);
        if (Squad.current != null) CoopRelay.Send(RelayCode.LifeLost);
    }

    /// <summary>Flies off through the top of the screen.</summary>
    public void PlayerWin()
    {
        _ = Delay(1.6f, Pool_EffectVictory, Clock.Real);
        PlayerEndLevelNotPassRequirement();
    }

    /// <summary>Leaves the same way, without the cheers.</summary>
    public void PlayerEndLevelNotPassRequirement() => Run(FlyOff());

    private IEnumerator FlyIn(Aircraft ship, bool again)
    {
        var column = !CoopRelay.IsOn ? 0 : CachePvp.myIndex == 1 == _side.IsTeammate ? CoopOffset : -CoopOffset;
        (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (true, true);
        Put(ship, new Vector2(column, -View.Height / 2 - EntryDepth));
        _ = Delay(0.5f, SoundManager.SoundPlayerShow);
        if (again) Shield(ship, SecondsOfReturn + Squad.AC_IMMORTAL_DUR);
        else _ = Delay(SecondsOfRush, () => ChangeBackground.Instance?.ResetSpeedBG(SecondsToCalmSpeed));
        yield return ship.Object.MoveTo(new Vector2(column, -View.Height / 2 + EntryDepth), again ? SecondsOfReturn : SecondsOfFirstEntry).Ease(Ease.OutQuad);
        if (!again && !isPlayLeveled)
        {
            StartPlayLevel();
            yield break;
        }
        Release(ship);
        Shield(ship, Squad.AC_IMMORTAL_DUR);
    }

    private IEnumerator FlyOff()
    {
        yield return Wait.RealSeconds(1);
        PlayerStopShoot();
        EndFoundWeapons();
        _side.aircraft?.Get<IAircraftStrategy>()?.AircraftActionEndLevel();
        yield return Wait.RealSeconds(2.6f);
        if (_side.aircraft is not { } ship) yield break;
        // Something may have been picked up since.
        EndFoundWeapons();
        // Its volleys would go on rising after the ship has gone.
        _side.wing?.StopActiveSkill();
        DisableTweenShield();
        (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (true, true);
        ChangeBackground.Instance?.PlayBackGroundEffect(0.01f);
        yield return ship.Object.MoveTo(ship.Object.Position + new Vector2(0, 18.8f), 1.6f).Ease(Ease.InCubic).Real();
        ChangeBackground.Instance?.ResetSpeedBG(0);
        // A storm would go on without it.
        ship.StopActiveSkill();
    }

    private void EndFoundWeapons()
    {
        _side.aircraft?.EndFoundGuns();
        PUController.Instance.End(powerupName.superAttack);
    }

    private void BeginLevel()
    {
        isPlayLeveled = true;
        if (_side.aircraft is { IsShown: true } ship && _entry is not { Finished: false }) Release(ship);
        if (_side.IsTeammate) return;
        if (ModeRules.Now.ShowsStart) Pool_EffectStartLevel();
        LevelBegins?.Invoke();
    }

    private void LoseLife(Aircraft ship, float shieldSeconds, bool showsShield)
    {
        Sound.PlayAhead("PlayerHit");
        Pool_EffectPlayerDieOneLife();
        ShakeCamera.Small();
        ship.Object.GetInChildren<ShipLook>()?.Stagger();
        _side.leftWingman?.Revenge();
        _side.rightWingman?.Revenge();
        Shield(ship, shieldSeconds, showsShield);
        Blink(ship);
    }

    private void LoseSquad(Aircraft ship)
    {
        SoundManager.SoundPlayerDie();
        Pool_EffectPlayerDieAllLife();
        ShakeCamera.Instance?.DoShake();
        DisableTweenShield();
        PlayerStopShoot();
        _side.Squads.SquadDie(ship);
        if (Squad.current != null) return;
        // The last ship goes with twice the fire.
        Pool_EffectPlayerDieAllLife();
        ship.Get<IAircraftStrategy>()?.AircraftActionEndLevel();
        (ship.aircraftIsReloading, ship.aircraftIsStopMove) = (true, true);
        // The end is seen, not missed; a partner's fight goes on at full speed.
        if (!CoopRelay.IsOn) _ = Tweens.Later(SecondsOfDefeat, Time.Slow(0.5f, "the last squad falls").Dispose, Clock.Real);
    }

    private void Put(Aircraft ship, Vector2 place)
    {
        Tweens.KillAll(ship.Object);
        ship.Object.Position = place;
        _side.wingmanMoveScript.JumpTo(place);
    }

    private void Release(Aircraft ship)
    {
        (ship.aircraftIsStopMove, ship.aircraftIsReloading) = (false, _shielded == ship);
        // One that comes for a squad lost with the last enemy only joins the cheers.
        if (!BattleState.GameFinished) PlayerStartShoot();
    }

    // A shield that is up is never made shorter. Its clock stands still in a pause.
    private void Shield(Aircraft ship, float seconds, bool isShown = true)
    {
        if (_shielded == ship && BattleClock.Skills.Now + seconds < _shieldEndsAt) return;
        _shieldEnd?.Stop();
        EndShield();
        (_shielded, _shieldEndsAt, ship.aircraftIsReloading) = (ship, BattleClock.Skills.Now + seconds, true);
        if (ship.shieldReloadObj.Alive()) ship.shieldReloadObj.Active = isShown;
        _shieldEnd = Delay(seconds, EndShield, BattleClock.Skills);
    }

    // Says that it was hit; one that has just flown in only wears its shield.
    private static void Blink(Aircraft ship)
    {
        if (ship.spr is not { } picture) return;
        Tweens.KillAll(picture);
        picture.Tint = Colour.White.WithAlpha(ship.Alpha);
        _ = picture.FadeTo(0.35f, 0.12f).Loop(-1, LoopKind.Yoyo).Real();
    }

    private void EndShield()
    {
        if (_shielded.OrNull() is { } ship)
        {
            ship.DeactiveShieldReload();
            if (ship.spr != null && !_side.IsTeammate)
            {
                Tweens.KillAll(ship.spr);
                ship.spr.Tint = Colour.White.WithAlpha(ship.Alpha);
            }
        }
        _shielded = null;
    }

    private void Pool_EffectPlayerDieOneLife() => Fu.SpawnExplosion(EffectList.Instance?.PlayerDie, aircraftTrans!.Position);

    private void Pool_EffectPlayerDieAllLife() => Fu.SpawnExplosion(EffectList.Instance?.PlayerDieAllLife, aircraftTrans!.Position);

    private void Pool_EffectStartLevel()
    {
        var effect = EffectList.Instance?.FXStartLevel;
        effect?.Position = aircraftTrans!.Position;
        ShowFor(effect, 1.5f);
    }

    private void Pool_EffectVictory()
    {
        ShowFor(EffectList.Instance?.FXVictory, 2);
        SoundManager.PlayGameWinText();
    }

    private void ShowFor(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.ReActive();
        _ = Delay(seconds, () => effect.Active = false, Clock.Real);
    }
}
