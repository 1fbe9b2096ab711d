namespace Quorvel.Game.Flow;

/// <summary>A button that makes the game speak one language.</summary>
public sealed class SetLanguage_M : Behaviour
{
    /// <summary>Its English name; a region in brackets may follow.</summary>
    public string Language = "";

    public void OnClick() => ApplyLanguage();

    public void ApplyLanguage() => LocalizationManager.CurrentLanguage = Core.Language.Find(Language) != null ? Language : Language.Split('(')[0].Trim();
}

/// <summary>Numbers by which the server's answers are told apart.</summary>
public static class DataChangeSettings
{
    public const int SCShopSaleID = 1;
}
