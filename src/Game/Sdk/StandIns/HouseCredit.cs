namespace Quorvel.Game.Sdk;

/// <summary>What the house store asks instead of money, in cents. Only flying brings it, and it lies in the save beside what it buys.</summary>
public static class HouseCredit
{
    public const int OfDay = 30;

    /// <summary>It is no money: this character is no currency's own, and our font draws a coin with a ship for it.</summary>
    public const string Sign = "¤";

    /// <summary>What a store calls a price in no currency.</summary>
    public const string Currency = "XXX";

    /// <summary>The value of the save in which it lies.</summary>
    public const string BalanceKey = "HouseCredit";

    private const int OfFirstRuler = 70;
    private const string DayKey = "HouseCreditDay";

    public static int Balance
    {
        get => Prefs.HasSecure(BalanceKey) ? Prefs.GetSecureInt(BalanceKey) : OfBeaten;
        private set => Prefs.SetSecureInt(BalanceKey, value);
    }

    /// <summary>Saves from before there was credit begin with that of the rulers they have beaten: nobody beats one for the first time again.</summary>
    private static int OfBeaten => Enumerable.Range(1, (CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL) - 1) / GameContext.LevelsInWorld).Sum(OfRuler);

    /// <summary>For who has too little.</summary>
    public static string HowItGrows
    {
        get
        {
            var level = CacheGame.GetMaxLevel(GameContext.DIFFICULT_NOMAL);
            var (text, world) = (level > GameContext.TOTAL_LEVEL ? ScriptLocalization.store_credit_grows_daily : ScriptLocalization.store_credit_grows,
                GameContext.WorldOf(level));
            return text.Replace("%{day}", Text(OfDay)).Replace("%{world}", $"{world}").Replace("%{boss}", Text(OfRuler(world)));
        }
    }

    /// <summary>Most of it comes late, when a pack no longer carries a ship past whole worlds.</summary>
    public static int OfRuler(int world)
    {
        var before = world - 1;
        return OfFirstRuler + before + before * before * before / 168;
    }

    public static string Text(int cents) => $"{Sign}{cents / 100m:0.00}";

    /// <summary>For the day's first flight; the others bring nothing.</summary>
    public static void EarnDay()
    {
        // A host's clock and this machine's may differ by a day. What lies further ahead was a wrong clock.
        var (paid, today) = (Prefs.GetSecureInt(DayKey), (int)TimeServer.ToDay);
        if (paid == today || paid == today + 1) return;
        Prefs.SetSecureInt(DayKey, today);
        Balance += OfDay;
    }

    /// <summary>The caller knows that he was never beaten before.</summary>
    public static void EarnRuler(int world) => Balance += OfRuler(world);

    public static void Pay(int cents)
    {
        if (cents > Balance) throw new InvalidOperationException($"{cents} cents of {Balance} cannot be paid");
        Balance -= cents;
    }
}
