namespace Quorvel.Game.Bosses;

// What these classes offer besides, and the game itself never calls.

public partial class BossHadesAction
{
    /// <summary>A rest: he has no second surprise attack.</summary>
    public void Skill3_SurpriseAttack2() => Log.Info("Hades has no second surprise attack");
}

public sealed partial class BossHadesChangeAnim
{
    public void PlayAnimSupriseAttack() => Delay(SecondsToClose, () => skeletonAnimation.Play("SupriseAtk", track: 1));

    public void PlayAnimDarkImpact()
    {
        CloseAnim();
        _ = Delay(SecondsToClose, () => skeletonAnimation.Play("DarkImpact", track: 1));
    }

    public void PlayAnimSurpriseAtk1(bool loop) => skeletonAnimation.Play("SupriseAtk1", loop);

    public void CloseAnim() => skeletonAnimation.PlayEmpty(1, SecondsToClose);
}
