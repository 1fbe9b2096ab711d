/*
 * Draws a random card, marks ships and drones as used in the trials, and gives each of the three
 * quest slots methods of its own. The slot methods only fix the slot number and forward to the
 * general ones in RuvoCacheGame, so defaults, keys and corrections are decided there. A change to
 * the general methods therefore reaches these too.
 */
namespace Quorvel.Game.Save;

// What these classes offer besides, and the game itself never calls.

public static partial class WexoCacheGame
{
    /// <summary>The general card or an early one of ships (0), drones (1) or wings.</summary>
    public static int GetKeyCard(int kind) => (int)(kind switch
    {
        0 => CardManager.CardAirCraft.Take(10).Append(ItemTypeEnum.AircraftGeneralCard),
        1 => CardManager.CardDrone.Take(9).Append(ItemTypeEnum.DroneGeneralCard),
        _ => CardManager.CardWing.Take(5).Append(ItemTypeEnum.WingGeneralCard),
    }).GetRandom();

    /// <summary>
    /// The list is stored as one text: it is read, the type is put in, and the whole is written
    /// back.
    /// </summary>
    public static void AddAicraftUsed(int type) => SetListAircraftUsedString(StoredNumbers.With(GetListAircraftUsedString(), type));
}

public static partial class RuvoCacheGame
{
    /// <summary>
    /// The mark lasts until ClearDroneUsed empties the text, which ClearDataModeExtra does along
    /// with drawing new trials.
    /// </summary>
    public static void AddDroneUsed(int type) => SetListDroneUsedString(StoredNumbers.With(GetListDroneUsedString(), type));

    /// <summary>3, 4 or 5.</summary>
    public static int GetItemRandom() => Rng.Play.Range(3, 6);
    /// <summary>
    /// Writes the quest's name alone. Target, reward, points, status and time of the slot are
    /// separate entries and keep their old values until they are set too.
    /// </summary>
    public static void SetEndlessQuest1(string quest) => SetEndlessQuest(1, quest);
    public static void SetEndlessQuest2(string quest) => SetEndlessQuest(2, quest);
    public static void SetEndlessQuest3(string quest) => SetEndlessQuest(3, quest);

    /// <summary>
    /// Reads 1 when nothing is stored, and so does the amount below.
    /// </summary>
    public static int GetTypeEndlessReward1() => GetTypeEndlessReward(1);
    public static int GetTypeEndlessReward2() => GetTypeEndlessReward(2);
    public static int GetTypeEndlessReward3() => GetTypeEndlessReward(3);
    /// <summary>
    /// Type and amount of a reward are stored apart, so changing one leaves the other as it was.
    /// </summary>
    public static void SetTypeEndlessReward1(int itemType) => SetTypeEndlessReward(1, itemType);
    public static void SetTypeEndlessReward2(int itemType) => SetTypeEndlessReward(2, itemType);
    public static void SetTypeEndlessReward3(int itemType) => SetTypeEndlessReward(3, itemType);

    public static int GetValueEndlessReward1() => GetValueEndlessReward(1);
    public static int GetValueEndlessReward2() => GetValueEndlessReward(2);
    public static int GetValueEndlessReward3() => GetValueEndlessReward(3);
    public static void SetValueEndlessReward1(int amount) => SetValueEndlessReward(1, amount);
    public static void SetValueEndlessReward2(int amount) => SetValueEndlessReward(2, amount);
    public static void SetValueEndlessReward3(int amount) => SetValueEndlessReward(3, amount);

    /// <summary>
    /// The status travels as a plain number; nothing here checks that it is a member of
    /// Status_Quest_Endless.
    /// </summary>
    public static int GetStatusQuest1() => GetStatusQuest(1);
    public static int GetStatusQuest2() => GetStatusQuest(2);
    public static int GetStatusQuest3() => GetStatusQuest(3);
    public static void SetStatusQuest1(int status) => SetStatusQuest(1, status);
    public static void SetStatusQuest2(int status) => SetStatusQuest(2, status);
    public static void SetStatusQuest3(int status) => SetStatusQuest(3, status);

    /// <summary>
    /// May differ from what was set: a time more than 20 days ahead reads as now, and a text that
    /// is no date reads as one day from now. A time 25 days ahead therefore ends the wait at once.
    /// </summary>
    public static DateTime GetNextTimeQuest1() => GetNextTimeQuest(1);
    public static DateTime GetNextTimeQuest2() => GetNextTimeQuest(2);
    public static DateTime GetNextTimeQuest3() => GetNextTimeQuest(3);
    /// <summary>
    /// Stores any time as given; the limit of 20 days applies only on reading.
    /// </summary>
    public static void SetNextTimeQuest1(DateTime time) => SetNextTimeQuest(1, time);
    public static void SetNextTimeQuest2(DateTime time) => SetNextTimeQuest(2, time);
    public static void SetNextTimeQuest3(DateTime time) => SetNextTimeQuest(3, time);

    /// <summary>
    /// Works on the text under N_ListAircraftUsedModeExtra, which ClearAircraftUsed empties.
    /// </summary>
    public static void AddAicraftUsed(int type) => SetListAircraftUsedString(StoredNumbers.With(GetListAircraftUsedString(), type));
}
