using System.Runtime.CompilerServices;

namespace Quorvel.Game.Core;

/// <summary>Gives the interface's labels the texts of their terms.</summary>
internal static class LabelTexts
{
#pragma warning disable CA2255 // Labels are shown by the gallery and by tests too, which start nothing of the game.
    [ModuleInitializer]
#pragma warning restore CA2255
    internal static void Connect()
    {
        Terms.UseSource(term => LocalizationManager.Has(term) ? LocalizationManager.GetTranslation(term) : null);
        LocalizationManager.LanguageChanged += Terms.ReadAgain;
    }
}
