using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Shows a small enemy's numbered pictures in turn, ten a second, also while the game stands still.</summary>
public abstract partial class IdleFrames(string prefix, int frames) : Behaviour
{
    public Sprite sDau = null!;

    private const float SecondsOfFrame = 0.1f;

    private readonly string[] _names = [.. Enumerable.Range(0, frames).Select(frame => prefix + frame)];

    protected override void OnEnable() => _ = Run(StartAnimation());

    protected override void OnDisable() => StopAll();

    public IEnumerator StartAnimation()
    {
        var pause = Wait.RealSeconds(SecondsOfFrame);
        for (var frame = 0; ; frame = (frame + 1) % _names.Length)
        {
            Show(frame);
            yield return pause;
        }
    }

    protected virtual void Show(int frame) => sDau.Name = _names[frame];
}

public sealed class BoLanToa() : IdleFrames("Bolantoa_Idle_", 6);

public sealed class BoSungMay() : IdleFrames("bosungmay3_idle_", 2);

public sealed class BoSungMayPhare() : IdleFrames("phase3_2sung_Idle_", 2);

public sealed class EchBongBong() : IdleFrames("echxanh_Idle_", 5);

public sealed class LuoiCua() : IdleFrames("luoicua_Idle_", 6);

public sealed class MuiTenDo() : IdleFrames("muiten_idle_", 2);

public sealed class MuiTenXanh() : IdleFrames("muiten2_idle_", 2);

public sealed class OcXoay() : IdleFrames("Ocxuay3_idle_", 4);

public sealed class OngTamNhiet() : IdleFrames("botamnhiet_idle_", 6);

public sealed class SplitShotAlien() : IdleFrames("Splitshot Alien_Idle_", 8);

/// <summary>The small spider, whose two bellies blink as well.</summary>
public sealed class NhenCon() : IdleFrames("Boss4_dron_green_Idle_", 8)
{
    public Sprite sBungTrai = null!, sBungPhai = null!;

    public const string BUNG = "nhen_laser_Animation 1_";

    protected override void Show(int frame)
    {
        base.Show(frame);
        sBungTrai.Name = sBungPhai.Name = frame % 2 == 0 ? BUNG + "0" : BUNG + "1";
    }
}
