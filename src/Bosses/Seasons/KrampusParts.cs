using System.Collections;

namespace Quorvel.Game.Bosses;

/// <summary>Krampus's body. In the gallery the arrow keys try its animations, and the confirm key ends them.</summary>
public sealed class BossChristmasKrampusAnimController() : IndexedFront("Fire")
{
    private const int Mouth = 1, Throw = 2;
    private const float SecondsToMix = 0.25f;

    public Action? actionCao { get; set; }

    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Down)) PlayAnimIdle();
        if (DeveloperKeys.IsPressed(GameKey.Left)) PlayAnimHaMieng();
        if (DeveloperKeys.IsPressed(GameKey.Right)) PlayAnimThaCau();
        if (DeveloperKeys.IsPressed(GameKey.Up)) PlayAnimCao();
        if (!DeveloperKeys.IsPressed(GameKey.Confirm)) return;
        CloseAnimHaMieng();
        CloseAnimThaCau();
    }

    public void PlayAnimIdle() => Play("Idle", loops: true);

    public void PlayAnimCao() => Play("Atk_Cao");

    public void PlayAnimHaMieng()
    {
        CloseAnimHaMieng();
        this.After(SecondsToMix, front => front.Play("Atk_Hamieng", Mouth));
    }

    public void PlayAnimThaCau()
    {
        CloseAnimThaCau();
        this.After(SecondsToMix, front => front.Play("Atk_Thacau", Throw));
    }

    public void CloseAnimHaMieng() => skeletonAnimation.PlayEmpty(Mouth, SecondsToMix);

    public void CloseAnimThaCau() => skeletonAnimation.PlayEmpty(Throw, SecondsToMix);

    public void FireCao()
    {
        Log.Info("Cao fire");
        actionCao?.Invoke();
    }

    protected override void OnComplete(int animation)
    {
        if (Is(animation, "Atk_Cao")) PlayAnimIdle();
    }

    protected override void OnUserDefinedEvent(int animation)
    {
        if (Is(animation, "Atk_Cao")) FireCao();
    }
}

/// <summary>His cloak. In the gallery the fire key throws it open, and the confirm key lets it rest.</summary>
public sealed class BossChristmasKrampusCloakController : IndexedFront
{
    protected override void OnUpdate()
    {
        if (DeveloperKeys.IsPressed(GameKey.Confirm)) PlayAnimIdle();
        if (DeveloperKeys.IsPressed(GameKey.Fire)) PlayAnimAttack();
    }

    public void PlayAnimIdle() => Play("Idle", loops: true);

    public void PlayAnimAttack() => Play("Atk_Ao");

    protected override void OnComplete(int animation)
    {
        if (Is(animation, "Atk_Ao")) PlayAnimIdle();
    }
}

/// <summary>A blow at the ship's place: a warning, then it hurts for a second, then it is free again.</summary>
public abstract class KrampusBlow(float secondsOfWarning, string sound) : Behaviour
{
    public SceneObject fx_Warning = null!;

    /// <summary>What is seen of the blow, with its damage area.</summary>
    public SceneObject Blow = null!;

    protected override void OnEnable() => (fx_Warning.Active, Blow.Active) = (true, false);

    public void StartAt(Vector2 place)
    {
        Object.ShowAt(place);
        _ = Run(Fall());
    }

    private IEnumerator Fall()
    {
        yield return Wait.Seconds(secondsOfWarning);
        (fx_Warning.Active, Blow.Active) = (false, true);
        SoundManager.Play(sound);
        yield return Wait.Seconds(1);
        Object.Active = false;
    }
}

public sealed class BossChristmasKrampusClawController() : KrampusBlow(1.25f, "BossHadesDagger");

public sealed class BossChristmasKrampusLightningStrikeController() : KrampusBlow(2, "SkillThunder");
