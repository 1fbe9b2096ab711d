namespace Quorvel.Game.Meta;

/// <summary>The second and third squad open with a campaign level, or earlier for gems.</summary>
public static class SquadLocks
{
    /// <summary>Sent when a squad was bought away from home's panels.</summary>
    public const string Bought = MessageID.RELOAD_HOME_SQUAD_UI;

    public static Gate GateOf(int index) => index switch { 0 => default, 1 => Gates.SecondSquad, _ => Gates.ThirdSquad };

    public static bool IsOpen(int index) => index == 0 || (index == 1 ? AnticheatCache.GetUnlockSquad2() : AnticheatCache.GetUnlockSquad3()) == 1;

    public static void Open(int index)
    {
        if (index == 1) AnticheatCache.SetUnlockSquad2(1);
        else AnticheatCache.SetUnlockSquad3(1);
        PvpUtil.SendUpdatePlayer("", "");
    }

    /// <summary>Asks whether the player wants it now. The third is sold only after the second.</summary>
    public static void Offer(int index, string detail, Action bought)
    {
        if (index == 0 || !IsOpen(index - 1))
        {
            Notifier.Tell(Gates.ThirdSquad.Words, clickSuccess: false);
            return;
        }

        var price = HangarPrice.Gems(index == 1 ? QuibCacheGame.GemUnlockSquad2 : QuibCacheGame.GemUnlockSquad3);
        GemQuestion.Ask(QuestionOf(index), price.Amount, () => Buy(index, price, detail, bought));
    }

    /// <summary>Who waits gets it for nothing, and without another ship it would stay empty.</summary>
    private static string QuestionOf(int index)
    {
        var question = ScriptLocalization.m_unlock_squad_by_gem;
        if (GateOf(index) is { IsOpen: false } gate) question += $"\n{gate.Words}";
        if (HangarShelf.Ships.Types.Count(HangarShelf.Ships.IsOwned) <= index) question += $"\n[FFE27A]{ScriptLocalization.msg_no_ship_for_squad}[-]";
        return question;
    }

    private static void Buy(int index, HangarPrice price, string detail, Action bought)
    {
        if (IsOpen(index)) return;
        if (!price.IsAffordable)
        {
            price.TellShortage();
            return;
        }

        Prefs.Together(() =>
        {
            price.Pay(Why_SourceSink.Tutorial, Where_SourceSink.Tutorial, detail, tellsServer: true);
            Open(index);
        });
        Sound.Play("Unlock");
        bought();
    }
}
