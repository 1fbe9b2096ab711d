using System.Collections.Concurrent;

namespace Quorvel.Game.Sdk;

/// <summary>Stands in for a consent service. Only somebody's host needs a Yes; the answer is kept for each host, on this machine.</summary>
public sealed class LocalConsent : IConsentService, IConsentForm
{
    private static readonly Remembered<ConcurrentDictionary<string, bool>> Answers = new("Consent");

    /// <summary>Where statistics may go; none keeps them here. Any thread may ask.</summary>
    public static Uri? AllowedHost => Host is { } host && Answers.Value.GetValueOrDefault(host.Authority) ? host : null;

    public ConsentStatus Status =>
        Host is not { } host ? ConsentStatus.NotRequired : Answers.Value.ContainsKey(host.Authority) ? ConsentStatus.Obtained : ConsentStatus.Required;

    public bool IsGranted => AllowedHost != null;

    public bool IsFormAvailable => true;

    private static Uri? Host => WebRouter.AddressOf(NetSettings.Server);

    public void Reset()
    {
        if (!Answers.Value.IsEmpty) Answers.Change(answers => answers.Clear());
    }

    public void Update(bool isUnderAge, Action<string?> answer) => World.Post(() => answer(null));

    public void LoadForm(Action<IConsentForm?, string?> answer) => World.Post(() => answer(this, null));

    public void Show(Action<string?> dismissed)
    {
        if (Host is not { } host || !Outside.HasWindow)
        {
            dismissed("There is nobody to ask");
            return;
        }
        var form = ServiceWindow.Show<ConsentForm>();
        form.Host.PlainText = host.Authority;
        form.Closed += () =>
        {
            Answers.Change(answers => answers[host.Authority] = form.IsYes);
            dismissed(null);
        };
    }
}

/// <summary>Says what a host would get, and asks. Closing it means No.</summary>
public sealed class ConsentForm : ServiceWindow
{
    public Label Host = null!;

    public bool IsYes { get; private set; }

    public void Allow()
    {
        IsYes = true;
        Close();
    }
}
