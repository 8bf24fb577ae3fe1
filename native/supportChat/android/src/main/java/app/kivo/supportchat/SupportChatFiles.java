package app.kivo.supportchat;

import androidx.core.content.FileProvider;

/** A class of its own, because Android's manifest can contain `FileProvider` itself only once. */
public final class SupportChatFiles extends FileProvider {}
