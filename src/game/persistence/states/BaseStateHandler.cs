/*
 * The store sets the folder, which opens the record's file at once, and a missing record is
 * created and written there. From then on other code reaches the record through messages: an
 * access runs its callback on the record, and a saving one also runs the watchers before the file
 * is written. Memory, file and watchers all work from the same field, so a callback may swap the
 * whole object.
 */
using Lyr;
using Lyr.Data.Saving;

namespace Quillon;

/// <summary>Holds the one record of a kind, answers the access messages for it and keeps it in an encrypted file.</summary>
public abstract class BaseStateHandler<T> : IUserStateHandler where T : UserBaseState, new()
{
    readonly EncryptedTxtSavingSystem savingSystem = new(new AESUserStateEncryptionSystem());
    string folder = "";
    AccessUserStateDelegate<T>? OnUpdate;
    bool isOpen;
    /// <summary>
    /// Null before the file is read and after a reset; the message handlers then put a new record
    /// in its place.
    /// </summary>
    T? stateData;

    public virtual string Id => GetType().Name;

    public virtual string FilePath
    {
        get => Path.Combine(folder, Id);
        set
        {
            folder = value;
            GetSystem();
        }
    }

    public virtual void RegisterListener() => Listen(on: true);

    public virtual void UnregisterListener() => Listen(on: false);

    public virtual ISavingSystem GetSystem()
    {
        if (isOpen) return savingSystem;
        // Set before loading, because saving a new record comes back through this method and would
        // otherwise load again without end.
        isOpen = true;
        if (!Load())
        {
            stateData = new T();
            Save();
        }
        return savingSystem;
    }

    public virtual bool Load()
    {
        stateData = savingSystem.Load<T>(FilePath);
        FetchFromServer();
        return stateData is not null;
    }

    public virtual void Save()
    {
        stateData?.Timestamp = $"{DateTimeOffset.UtcNow.ToUnixTimeSeconds()}";
        Utils.EventSync(new UserStateUpdatedHandle());
        try
        {
            GetSystem().Save(FilePath, stateData);
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            // A full disk must not break off whoever changed the record. It lives on in memory and goes with the next save.
            Log.Error($"{Id} could not be saved: {error.Message}");
            return;
        }
        if (NetworkUtils.IsConnected) SendToServer();
    }

    public virtual void SendToServer() { }

    public virtual void FetchFromServer()
    {
        // Loading calls this even when the file held nothing, hence the check.
        if (stateData is not null) OnUpdate?.Invoke(ref stateData);
    }

    public virtual void Reset()
    {
        // With the field null, the save below writes null over the file, so the old record cannot
        // return at the next start. Watchers stay registered.
        stateData = null;
        Save();
    }

    void Listen(bool on)
    {
        Utils.EM.Listen<AccessUserStateHandle<T>>(OnAccess, on);
        Utils.EM.Listen<RegisterOnUserStateUpdateHandle<T>>(OnWatch, on);
    }

    void OnAccess(AccessUserStateHandle<T> message)
    {
        stateData ??= new T();
        message.dataCallback?.Invoke(ref stateData);
        // Without saving, changes made by the callback still stay in memory and reach the file
        // with the next save.
        if (!message.canSave) return;

        // Watchers run before the save, so whatever they change in the record is written with it.
        OnUpdate?.Invoke(ref stateData);
        Save();
    }

    void OnWatch(RegisterOnUserStateUpdateHandle<T> message)
    {
        stateData ??= new T();
        OnUpdate += message.dataCallback;
    }
}
