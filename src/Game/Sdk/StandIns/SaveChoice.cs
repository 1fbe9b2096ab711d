namespace Quorvel.Game.Sdk;

/// <summary>Two saves of one player: he sees both, and says which goes on. Whoever closes the window has said nothing.</summary>
public sealed class SaveChoice : ServiceWindow
{
    public SaveCard Here = null!, There = null!;

    private static readonly PerRun<(string Code, bool IsOther)?> Answer = new(() => null);

    /// <summary>For what will come of that profile's code: he has chosen before he logs in.</summary>
    public static void KeepAnswer(string code, bool isOther) => Answer.Value = (code, isOther);

    /// <summary>None when he was not asked about this one. It holds once.</summary>
    public static bool? TakeAnswer(string? code)
    {
        var answer = Answer.Value;
        Answer.Value = null;
        return answer?.Code == code ? answer?.IsOther : null;
    }

    /// <summary>
    /// Tells whether it is the other one. Of two saves of which one is new there is nothing to ask, and without a window there is nobody who could be asked.
    /// </summary>
    public static void Ask(SaveGlance here, SaveGlance there, Action<bool> chosen, Action? closed = null)
    {
        if (here.IsNew || there.IsNew || !Outside.HasWindow)
        {
            chosen(!there.IsNew);
            return;
        }
        var window = Show<SaveChoice>();
        bool? isOther = null;
        window.Here.Show(here, ScriptLocalization.save_here, () => Choose(false));
        window.There.Show(there, $"{ScriptLocalization.save_there} {DateText.Of(there.Played)}", () => Choose(true));
        window.Closed += () =>
        {
            if (isOther is { } choice) chosen(choice);
            else closed?.Invoke();
        };

        void Choose(bool choice)
        {
            isOther = choice;
            window.Close();
        }
    }
}
