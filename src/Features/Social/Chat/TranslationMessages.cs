/*
 * Answers the server's request: OnData starts a routine that waits for TranslateForServer and
 * sends the texts and languages back under the same event name.
 */
namespace Quorvel.Game.Social;

/// <summary>The server asks the game to have a text translated. It always gets an answer.</summary>
public sealed class SCGoogleTranslateClient : SCMessage
{
    public string? sourceText, targetLanguage, sourceLanguage;

    public override string GetEvent() => Net.Events.GOOGLE_TRANSLATE_CLIENT;

    public override void OnData() => Chain.StartLasting().Play(Translate());

    private System.Collections.IEnumerator Translate()
    {
        var asked = Translator.Instance.TranslateForServer(sourceText ?? "", sourceLanguage, targetLanguage ?? "");
        yield return Wait.Until(() => asked.IsCompleted);
        // Read only once the task is complete, so the game does not stand still while the service
        // is slow.
        var (text, language) = asked.Result;
        // A failure travels in the same fields: the text is empty and detectedSourceLanguage holds
        // the reason, such as "No service".
        new CSGoogleTranslateClient
        {
            sourceText = sourceText, targetLanguage = targetLanguage, sourceLanguage = sourceLanguage, translatedText = text ?? "",
            detectedSourceLanguage = language,
        }.Send(false);
        Log.Info(text == null ? $"GoogleTranslateClient error={language}" : $"GoogleTranslateClient \n{sourceText}\n({language}=>{targetLanguage}){text}");
    }
}

public sealed class CSGoogleTranslateClient : CSMessage
{
    public string? sourceText, targetLanguage, sourceLanguage, translatedText, detectedSourceLanguage;

    public override string GetEvent() => Net.Events.GOOGLE_TRANSLATE_CLIENT;
}
