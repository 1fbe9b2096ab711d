namespace Quorvel.Game.Flow;

/// <summary>A colleague with a word of advice; each tap brings the next sentence.</summary>
public sealed class PopupGuide : BasePopup<PopupGuide>
{
    public Label Words = null!;

    private readonly Queue<string> _terms = [];

    public PopupGuide Say(params string[] terms)
    {
        _terms.Clear();
        foreach (var term in terms) _terms.Enqueue(term);
        Next();
        return this;
    }

    public void Tap()
    {
        if (PopupStageManager.isWaiting) return;
        if (_terms.Count > 0) Next();
        else OnClickBtnBack();
    }

    protected override void OnTapBeside() => Tap();

    private void Next() => Words.Text = LocalizationManager.GetTranslation(_terms.Dequeue());
}
