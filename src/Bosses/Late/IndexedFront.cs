namespace Quorvel.Game.Bosses;

/// <summary>The figure of a late boss. Its death ends whatever it plays, so that no mark fires a gun afterwards.</summary>
public abstract class IndexedFront(string markThatFires = "attack") : BossRigControl(markThatFires), IWeapon
{
    private const int Tracks = 5;

    public override void OnBossRestart()
    {
        ClearTracks();
        base.OnBossRestart();
    }

    void IWeapon.CeaseFire()
    {
        StopAll();
        if (Object.GetInParent<BossAction>() is not { bossFx: true }) return;
        ClearTracks();
        PlayAnimDie();
    }

    public virtual void PlayAnimDie() => Play("stun", loops: true);

    public void CloseAnim(int trackIndex) => skeletonAnimation.Clear(trackIndex);

    protected void Play(string animation, int track = 0, bool loops = false) =>
        skeletonAnimation.Show(skeletonAnimation.Figure.Find(animation)!, loops, track);

    protected bool Is(int animation, string name) => animation >= 0 && listAnim[animation].Name == name;

    private void ClearTracks()
    {
        for (var track = 0; track < Tracks; track++) skeletonAnimation.Clear(track);
    }
}

/// <summary>The hit side of a late boss: tier, phase and death follow the health that earlier hits left, and nothing reaches it while it is shut.</summary>
public abstract class TierCollision : BossCollisionBase
{
    private readonly bool _flashes;

    protected TierCollision(bool flashes = true) => (TestsBeforeDamage, SecondsToBurst, _flashes) = (true, 0, flashes);

    protected override bool RefusesHit() => base.RefusesHit() || !IsOpen;

    protected override void ShowHit()
    {
        if (_flashes) base.ShowHit();
        else SoundManager.SoundBullet_Enemy();
    }
}
