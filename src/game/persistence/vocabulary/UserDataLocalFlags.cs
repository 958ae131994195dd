namespace Tesmer;

/// <summary>Settings of this machine in the account's data, by the places of their bits.</summary>
public enum UserDataLocalFlags
{
    SoundEnabled = 0,
    MusicEnabled = 1,
    FirstTimeGetFacebookAvatar = 2,
}
