namespace Quorvel.Game.Kit;

/// <summary>What a drifting pilot shows: a call for help while nobody is near, joy once saved. The rig's animations count by their order.</summary>
public sealed class PilotRescueChangeAnim : Behaviour
{
    private const int Appear = 0, Disappear = 1, Saved = 2, Idle = 3, JoyTrack = 1;

    private Rig _rig = null!;

    protected override void OnWake()
    {
        _rig = Object.Need<Rig>();
        _rig.Completed += play =>
        {
            if (play.Clip?.Index == Appear) PlayAnimIdle();
            else if (play.Clip?.Index == Disappear) _rig.Clear();
        };
    }

    protected override void OnEnable()
    {
        _rig.Clear(JoyTrack);
        PlayAnimIdle();
    }

    public void PlayAnimAppear() => _rig.Play(Appear, mix: 0);

    public void PlayAnimDissapear() => _rig.Play(Disappear, mix: 0);

    public void PlayAnimSaved() => _rig.Play(Saved, loops: true, JoyTrack);

    public void PlayAnimIdle() => _rig.Play(Idle, loops: true);
}
