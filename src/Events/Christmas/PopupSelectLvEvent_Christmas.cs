namespace Quorvel.Game.Events;

/// <summary>Names who is to be rescued.</summary>
public sealed class PopupSelectLvEvent_Christmas : PopupSelectLvEvent
{
    public override void SetUpLevel() => lRule.Text = LocalizationManager.GetTranslation(ChristmasRules.Rescued.Term);
}
