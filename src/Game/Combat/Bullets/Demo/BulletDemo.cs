using System.Collections;

namespace Quorvel.Game.Combat;

/// <summary>Marks a setting that counts only while another one is on. For readers and editors; it does nothing in play.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class BrxConditionalHideAttribute(string conditionalSourceField, bool hideInInspector = false) : Attribute
{
    public string m_conditionalSourceField { get; } = conditionalSourceField;

    public bool m_hideInInspector { get; } = hideInInspector;
}

/// <summary>The title of the bullet layer's sample game.</summary>
public sealed class BrxTitle : Behaviour
{
    protected override void OnStart() => Object.Need<Label>().Text = "Tap To Start";
}

/// <summary>The sample game runs while its title is not shown.</summary>
public sealed class BrxGameManager : Behaviour
{
    public SceneObject? m_goTitle;

    public bool IsPlaying() => m_goTitle is not { Destroyed: false, Active: true };
}

/// <summary>Sends the sample game's waves round and round, each when nothing is left of the last.</summary>
public sealed class BrxEmitter : Behaviour
{
    public SceneObject[] m_waves = [];

    protected override void OnStart()
    {
        if (m_waves.Length > 0) _ = Run(Emit(Scenes.Find<BrxGameManager>()));
    }

    private IEnumerator Emit(BrxGameManager? game)
    {
        for (var next = 0; ; next = (next + 1) % m_waves.Length)
        {
            while (game?.IsPlaying() == false) yield return null;
            var wave = m_waves[next].Copy(Object);
            do yield return null;
            while (wave.Children.Count > 0);
            wave.Destroy();
        }
    }
}

/// <summary>The sample game's shot.</summary>
public sealed class BrxPlayerBullet : BrxBullet
{
    public int m_power = 1;
}

/// <summary>The sample game's gun: straight up.</summary>
public sealed class DemoGun : BrxBaseShot;

/// <summary>A member of a sample wave; it is gone once it has left the screen.</summary>
public sealed class DemoPasserBy : Behaviour
{
    protected override void OnUnseen() => Object.Destroy();
}
