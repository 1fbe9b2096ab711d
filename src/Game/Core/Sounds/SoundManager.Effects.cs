namespace Quorvel.Game.Core;

// An operation for each named sound. A clip is a sound's name too; an empty one is no sound.
public static partial class SoundManager
{
    private const string GeneralChannel = "General";
    private const string ShipSkillChannel = "AirCraftSkill";
    private const string WingSkillChannel = "WingSkill";

    public static void SoundClickButton() => Sound.Play("ButtonClick");
    public static void PlayClickButton() => Sound.Play("ButtonClick");
    public static void SoundBullet_Enemy() => Sound.Play("EnemyBullet");
    public static void PlayGameWinText() => Sound.Play("GameWinShowText");
    public static void PlayGameWinPopup() => Sound.Play("GameWinShowPopup");
    public static void SoundStarWin() => Sound.Play("StarWin");
    public static void PlayShowPopup() => Sound.Play("ShowPopup");
    public static void SoundPlayerDie() => Sound.PlayAhead("PlayerDie");
    public static void SoundPlayerShow() => Sound.Play("PlayerShow");
    public static void SoundItemShow() => Sound.Play("ItemShow");
    public static void SoundGetCoinBig() => Sound.Play("GetCoinBig");
    public static void SoundGetCoinSmall() => Sound.Play("GetCoinSmall");
    public static void SoundGameLose() => Sound.Play("GameLose");
    public static void SoundGameWin() => Sound.Play("GameWin");
    public static void SoundBossDie() => Sound.Play("BossDie");
    public static void SoundGetReSource() => Sound.Play("GetReward");
    public static void SoundGetMedal() => Sound.Play("GetMedal");
    public static void SoundGetItem() => Sound.Play("GetItem");
    public static void SoundGetItemLaser() => Sound.Play("GetItemLaser");
    public static void SoundGetItemWaveCutter() => Sound.Play("GetItemWaveCutter");
    public static void SoundGetItemBomb() => Sound.Play("GetItemBomb");
    public static void SoundEvolve() => Sound.Play("Evolve");
    public static void SoundEquid() => Sound.Play("Equid");
    public static void SoundCheckBox() => Sound.Play("CheckBox");
    public static void SoundLaser() => Sound.Play("Laser");
    public static void SoundHourBossRubik() => Sound.Play("HourBossRubik");
    public static void SoundMinuteBossRubik() => Sound.Play("MinuteBossRubik");
    public static void SoundSuppriseAttackBossGozilla() => Sound.Play("SuppriseAttackBossGozilla");
    public static void SoundHealer() => Sound.Play("Healer");
    public static void SoundDangerous() => Sound.PlayAhead("Dangerous");
    public static void SoundBreakShield() => Sound.Play("BreakShield");
    public static void SoundTooWeak() => Sound.Play("TooWeak");
    public static void SoundTeleport() => Sound.Play("Teleport");
    public static void SoundBossHadesDagger() => Sound.Play("BossHadesDagger");
    public static void SoundBossHadesBlade() => Sound.Play("BossHadesBlade");
    public static void SoundBossWindBG() => Sound.Play("BossWindBG");
    public static void SoundBossExplode() => Sound.Play("Explosion");
    public static void SoundBound() => Sound.Play("Bounce");
    public static void SoundBulletBounce() => Sound.Play("BulletBounce");
    public static void LuckyWheel() => Sound.Play("LuckyWheel");
    public static void EventSlotRoll() => Sound.Play("EventSlotRoll");
    public static void SoundBossPowerUp() => Sound.Play("BossPowerUp");
    public static void EventRollClick() => Sound.Play("EventRollClick");
    public static void EventJackPot() => Sound.Play("EventJackPot");

    public static void SoundPlayer_WarnigBoss()
    {
        Sound.PlayAhead("WarningBoss");
        PassToBossMusic();
    }

    /// <summary>The screen of a result opens.</summary>
    public static void SoundResult(bool isWon)
    {
        if (isWon) PlayGameWinPopup();
        else SoundGameLose();
    }

    public static void SoundEnemyDie(string? audioClip) => Sound.Play(string.IsNullOrEmpty(audioClip) ? "EnemyDie" : audioClip);

    public static void SoundBullet(string? soundBullet) => Play(soundBullet);

    public static void SoundBossAction(string? bossAction, bool isLoop = false)
    {
        if (isLoop) PlayOn(bossAction ?? "", bossAction, isLoop);
        else Play(bossAction);
    }

    public static void StopSoundBossAction(string? bossAction) => Sound.Stop(bossAction ?? "");

    public static void SoundAirCraftSkill(string? airCraftSkill, bool isLoop = false) => PlayOn(ShipSkillChannel, airCraftSkill, isLoop);

    public static void StopSoundAirCraftSkill() => StopAudio(ShipSkillChannel);

    public static void SoundWingSkill(string? wingSkill) => PlayOn(WingSkillChannel, wingSkill);

    public static void StopSoundWingSkill() => StopAudio(WingSkillChannel);

    public static void SoundGeneral(string? soundGeneral, bool loop = false) => PlayOn(GeneralChannel, soundGeneral, loop);

    public static void StopSoundMinuteBossRubik() => Sound.Stop("MinuteBossRubik");

    /// <summary>Plays any sound of the content once.</summary>
    public static void PlayFromAddressable(string nameAudio, float volume) => Play(LoadAudioClip(nameAudio), volume);

    public static void Play(string? audio, float volume = 1) => Sound.Play(audio ?? "", volume);

    private static void PlayOn(string channel, string? clip, bool loops = false) => PlayAudioOneShot(LoadAudio(channel), clip, loops);
}
