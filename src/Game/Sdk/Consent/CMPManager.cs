using MorvaneGame.Tools;

namespace Quorvel.Game.Sdk;

/// <summary>Asks for the player's consent where it is needed, passes the answer on, and lets him change it.</summary>
public sealed class CMPManager : PersistentSingleton<CMPManager>
{
    private IConsentForm? _consentForm;

    private static IConsentService Service => Outside.Services.Consent;

    protected override void OnStart() => Outside.Try(() =>
    {
        if (WexoCacheGame.GetResetConsent() == 0)
        {
            Service.Reset();
            WexoCacheGame.SetResetConsent(1);
        }
        Service.Update(isUnderAge: false, error =>
        {
            if (Failed(error)) ATTManager.Instance.CallShowATT();
            else if (Service.IsFormAvailable) LoadConsentForm();
        });
    });

    public void LoadConsentForm() => Service.LoadForm((form, error) =>
    {
        if (Failed(error) || !Show(form, Service.Status == ConsentStatus.Required)) ATTManager.Instance.CallShowATT();
    });

    /// <summary>The form wherever an answer counts, also a second time; else our policy.</summary>
    public void ShowConsentSetting() => Service.Update(isUnderAge: false, error =>
    {
        if (Failed(error)) ShowPolicy();
        else if (Service.IsFormAvailable)
            Service.LoadForm((form, loadError) =>
            {
                if (Failed(loadError) || !Show(form, Service.Status is ConsentStatus.Required or ConsentStatus.Obtained)) ShowPolicy();
            });
    });

    private bool Show(IConsentForm? form, bool isDue)
    {
        _consentForm = form;
        if (!isDue || _consentForm == null) return false;
        _consentForm.Show(OnDismissed);
        return true;
    }

    private void OnDismissed(string? error)
    {
        Outside.Services.Ads.SetConsent(Service.IsGranted);
        ATTManager.Instance.CallShowATT();
        if (!Failed(error)) LoadConsentForm();
    }

    private static void ShowPolicy() => PopupRegistry.Current?.GetPopup<PopupPrivacyPolicy>()?.ShowPopup();

    private static bool Failed(string? error)
    {
        if (error != null) Log.Warn("Consent: " + error);
        return error != null;
    }
}

/// <summary>Where a platform would ask for leave to track the player. A desktop has no such question, and we track nobody.</summary>
public sealed class ATTManager : PersistentSingleton<ATTManager>
{
    public void CallShowATT() { }
}
