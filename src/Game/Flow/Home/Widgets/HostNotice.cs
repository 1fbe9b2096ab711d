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
        Bar.Active = Time.RealNow - LastOnline.Value > SecondsOfPatience;
        // What can't be an address is told as it was typed.
        if (Bar.Active) Tell(NetSettings.AddressOf(NetSettings.Server)?.Authority ?? NetSettings.Server);
    }

    private void Tell(string host)
    {
        var (net, text) = (NetManager.Instance, ScriptLocalization.msg_no_host);
        if (net.IsRefused) text = ScriptLocalization.msg_host_wants_key;
        if (net.IsDistrusted) text = ScriptLocalization.msg_host_certificate;
        Text.PlainText = text.Replace("%{address}", host);
    }
}
