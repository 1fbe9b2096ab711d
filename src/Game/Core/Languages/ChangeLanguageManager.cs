namespace Quorvel.Game.Core;

/// <summary>Shows the language in use and, behind its button, a list of the others to choose from.</summary>
public sealed class ChangeLanguageManager : Behaviour
{
    private const float FirstRow = -8;
    private const float RowHeight = 38;
    private const float SecondsToRead = 5;

    public SceneObject elementPrefab = null!;
    public Label lCurrentLanguage = null!;
    public Picture sFlag = null!;
    public SceneObject panelScrollview = null!;
    public ScrollView scrollview = null!;
    public SceneObject listElementsTrans = null!;
    public Colour bgColor1 = Colour.Parse("37303A");
    public Colour bgColor2 = Colour.Parse("2F2932");

    private ElementLanguages[]? _rows;

    protected override void OnStart()
    {
        Listen(MessageID.ON_CLICK_CHANGE_LANGUAGE, OnClickChangeLanguage);
        ShowCurrent();
    }

    /// <summary>A language that this machine has no letters for is not shown; its player learns what to do.</summary>
    public static void TellMissingFont()
    {
        if (LocalizationManager.Unwritten is not { } language) return;
        LocalizationManager.Unwritten = null;
        Notifier.Tell(ScriptLocalization.msg_no_font.Replace("%{language}", language.Name), clickSuccess: false, SecondsToRead);
    }

    /// <summary>Writes the current language and fills the list with all others.</summary>
    public void InitElements()
    {
        ShowCurrent();
        var others = Language.All.Select(language => language.Name).Where(name => name != LocalizationManager.CurrentLanguage).Order(StringComparer.Ordinal)
            .ToArray();
        _rows ??= [.. others.Select((_, index) => NewRow(index))];
        for (var i = 0; i < _rows.Length; i++) _rows[i].CreateItem(i % 2 == 0 ? bgColor1 : bgColor2, others[i]);
    }

    /// <summary>What its speakers call a language; a name that the game does not know comes back as it is.</summary>
    public static string? GetLanguageConverted(string? language)
    {
        Log.Info($"GetLanguageConverted: {language}");
        return Language.Find(language)?.OwnName ?? language;
    }

    public void OnClickBtnChangeLanguage()
    {
        // Not before someone looks: it opens the fonts of all scripts.
        if (_rows == null) InitElements();
        panelScrollview.Active = !panelScrollview.ActiveInTree;
        if (panelScrollview.ActiveInTree) scrollview.DragAmount = Vector2.Zero;
    }

    public void OnClickOutSidePanel() => panelScrollview.Active = false;

    private void ShowCurrent()
    {
        lCurrentLanguage.Text = GetLanguageConverted(LocalizationManager.CurrentLanguage) ?? "";
        Log.Info($"Get Language: {lCurrentLanguage.Text}");
        sFlag.Sprite = SpriteNameConst.FlagBeside(LocalizationManager.CurrentLanguage);
    }

    private void OnClickChangeLanguage(Message<string> message)
    {
        panelScrollview.Active = false;
        Log.Info($"AAAAA: {LocalizationManager.CurrentLanguage} * {message.Data}");
        LocalizationManager.CurrentLanguage = message.Data;
        InitElements();
        if (LocalizationManager.Unwritten == null) return;
        TellMissingFont();
        new CSChangeLanguage(SpriteNameConst.GetLanguageFlagCode(LocalizationManager.CurrentLanguage)).Send(isImportant: false);
    }

    private ElementLanguages NewRow(int index) =>
        elementPrefab.Copy(listElementsTrans, new Vector2(0, FirstRow - RowHeight * index)).Get<ElementLanguages>()!;
}
