namespace Quorvel.Game.Flow;

/// <summary>Says so while the host that the game shall talk to cannot be reached. Trying again is the line's own business.</summary>
public sealed class HostNotice : Behaviour
{
    /// <summary>A login takes a moment, and a line that breaks is mostly back at once.</summary>
    private const float SecondsOfPatience = 4, SecondsBetweenLooks = 0.5f;

    public SceneObject Bar = null!;
    public Label Text = null!;

    private static readonly PerRun<double> LastOnline = new(() => Time.RealNow);

    protected override void OnEnable() => Repeat(SecondsBetweenLooks, Look, clock: Clock.Real);

    private void Look()
    {
        if (NetManager.Instance.IsOnline || NetSettings.Server is NetSettings.BuiltIn or NetSettings.None) LastOnline.Value = Time.RealNow;
        Bar.Active = Time.RealNow - LastOnline.Value > SecondsOfPatience && NetSettings.AddressOf(NetSettings.Server) is { } host && Tell(host);
    }

    private bool Tell(Uri host)
    {
        var (net, text) = (NetManager.Instance, ScriptLocalization.msg_no_host);
        if (net.IsRefused) text = ScriptLocalization.msg_host_wants_key;
        if (net.IsDistrusted) text = ScriptLocalization.msg_host_certificate;
        Text.PlainText = text.Replace("%{address}", host.Authority);
        return true;
    }
}
