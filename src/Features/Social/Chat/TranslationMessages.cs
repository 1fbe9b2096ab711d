namespace Quorvel.Game.Social;

/// <summary>Asks a server that can translate for one line.</summary>
public sealed class CSTranslateChat(Chat line) : CSMessage
{
    public string? chatId = line.id;
    public string? content = line.content?.Replace("\n", "");

    public override string GetEvent() => Net.Events.TRANSLATE_CHAT;
}

public sealed class SCTranslateChat : SCMessage
{
    public string? chatId, content;

    public override string GetEvent() => Net.Events.TRANSLATE_CHAT;

    public override void OnData() => Messages.Send(MessageID.ON_TRANSLATE_CHAT);
}

/// <summary>Asks such a server for any text.</summary>
public sealed class CSTranslator : CSMessage
{
    public string? langFrom, langTo, text;

    public override string GetEvent() => Net.Events.TRANSLATE;
}

public sealed class SCTranslator : SCMessage
{
    public string? langFrom, langTo, text;

    public override string GetEvent() => Net.Events.TRANSLATE;

    public override void OnData() { }
}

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
        var (text, language) = asked.Result;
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
