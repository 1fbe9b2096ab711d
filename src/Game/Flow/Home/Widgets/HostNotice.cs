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
        if (!Bar.Active) return;
        // What can't be an address is told as it was typed, and never tried again.
        Text.PlainText = NetSettings.AddressOf(NetSettings.Server) is { } host ? TextNow().Replace("%{address}", host.Authority)
            : $"\"{NetSettings.Server}\": {ScriptLocalization.list_no_connection}";
    }

    private static string TextNow() => NetManager.Instance switch
    {
        { IsDistrusted: true } => ScriptLocalization.msg_host_certificate,
        { IsRefused: true } => ScriptLocalization.msg_host_wants_key,
        _ => ScriptLocalization.msg_no_host,
    };
}
