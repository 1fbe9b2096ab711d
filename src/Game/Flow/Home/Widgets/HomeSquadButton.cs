namespace Quorvel.Game.Flow;

/// <summary>One of the three squads at home: its ship, or the level that opens it. A tap leads to it in the hangar.</summary>
public sealed class HomeSquadButton : Behaviour
{
    private const float SecondsToBreak = 0.7f;

    public int Squad;
    public Picture Ship = null!, Lock = null!;
    public SceneObject Empty = null!;
    public Label Caption = null!;

    private int Level => Squad switch { 0 => 0, 1 => Constant.UNLOCK_LEVEL_SQUAD_2, _ => Constant.UNLOCK_LEVEL_SQUAD_3 };

    public void OnClick()
    {
        if (HomeWays.IsBusy || !HomeWays.HasReached(Level) || HomeUIManager.Instance?.GetPopup<PopupSquad>() is not { } hangar) return;

        hangar.ShowPopup();
        hangar.ChooseSquad(Squad);
    }

    protected override void OnEnable()
    {
        Listen("M_OnChangeSquadData", _ => Show());
        Listen("M_OnEvolveSuccessed", _ => Show());
        Listen(TutorialManager.PassAwaited, _ => BreakLock());
        LocalizationManager.LanguageChanged += Show;
        Show();
    }

    protected override void OnDisable() => LocalizationManager.LanguageChanged -= Show;

    private void Show()
    {
        var (isOpen, ship) = (HomeWays.BestLevel >= Level, CacheGame.GetSquadData(Squad).AircraftType);
        (Lock.Object.Active, Ship.Object.Active, Empty.Active) = (!isOpen, isOpen && ship > 0, isOpen && ship <= 0);
        if (ship > 0) Ship.Sprite = HangarShelf.Ships.PictureOf(ship, HangarShelf.Ships.RankOf(ship));
        Caption.Text = isOpen ? ScriptLocalization.label_squad_number.Replace("%{number}", $"{Squad + 1}") : $"{ScriptLocalization.level} {Level}";
        Caption.Alpha = isOpen ? 1 : 0.6f;
    }

    private void BreakLock()
    {
        if (HomeWays.BestLevel != Level) return;

        Sound.Play("Upgrade");
        Lock.Object.Active = true;
        Lock.Object.ScaleTo(2.4f, SecondsToBreak).Ease(Ease.InBack).Real().WhenDone(() =>
        {
            (Lock.Object.Active, Lock.Object.LocalScale) = (false, Vector2.One);
            Messages.Send("M_force_pass_step", true);
        });
    }
}
