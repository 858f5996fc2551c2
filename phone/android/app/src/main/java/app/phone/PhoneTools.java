package app.phone;

import android.content.ContentResolver;
import android.content.ContentValues;
import android.content.Intent;
import android.graphics.BitmapFactory;
import android.graphics.Matrix;
import android.net.Uri;
import android.provider.MediaStore;
import android.provider.Settings;
import android.webkit.MimeTypeMap;
import androidx.annotation.NonNull;
import androidx.annotation.OptIn;
import androidx.core.app.NotificationManagerCompat;
import androidx.core.content.FileProvider;
import androidx.media3.common.MediaItem;
import androidx.media3.common.util.Size;
import androidx.media3.common.util.UnstableApi;
import androidx.media3.effect.MatrixTransformation;
import androidx.media3.transformer.Composition;
import androidx.media3.transformer.EditedMediaItem;
import androidx.media3.transformer.Effects;
import androidx.media3.transformer.ExportException;
import androidx.media3.transformer.ExportResult;
import androidx.media3.transformer.Transformer;
import com.getcapacitor.JSObject;
import com.getcapacitor.Plugin;
import com.getcapacitor.PluginCall;
import com.getcapacitor.PluginMethod;
import com.getcapacitor.annotation.CapacitorPlugin;
import java.io.File;
import java.io.FileInputStream;
import java.io.InputStream;
import java.io.OutputStream;
import java.util.Collections;
import java.util.Locale;

/** What the app asks of the phone and no ready-made plugin offers (src/platform/device/phone-tools.ts). */
@CapacitorPlugin(name = "PhoneTools")
@OptIn(markerClass = UnstableApi.class)
public class PhoneTools extends Plugin {

    private static File fileOf(PluginCall call, String name) {
        return new File(Uri.parse(call.getString(name)).getPath());
    }

    private static String typeOf(File file) {
        String name = file.getName();
        String extension = name.substring(name.lastIndexOf('.') + 1).toLowerCase(Locale.ROOT);
        return MimeTypeMap.getSingleton().getMimeTypeFromExtension(extension);
    }

    /** Rejects when the phone has nothing for this kind of file. */
    @PluginMethod
    public void openDocument(PluginCall call) {
        try {
            File file = fileOf(call, "uri");
            String provider = getContext().getPackageName() + ".fileprovider";
            Intent view = new Intent(Intent.ACTION_VIEW);
            view.setDataAndType(FileProvider.getUriForFile(getContext(), provider, file), typeOf(file));
            view.addFlags(Intent.FLAG_GRANT_READ_URI_PERMISSION);
            getActivity().startActivity(view);
            call.resolve();
        } catch (Exception error) {
            call.reject(error.getMessage());
        }
    }

    /** Rejects when the app is not installed. */
    @PluginMethod
    public void openInApp(PluginCall call) {
        try {
            Intent view = new Intent(Intent.ACTION_VIEW, Uri.parse(call.getString("url")));
            getActivity().startActivity(view.setPackage(call.getString("androidPackage")));
            call.resolve();
        } catch (Exception error) {
            call.reject(error.getMessage());
        }
    }

    @PluginMethod
    public void saveImage(PluginCall call) {
        ContentResolver album = getContext().getContentResolver();
        File file = fileOf(call, "uri");
        // A downloaded picture's name need not tell its kind, and the album takes nothing but pictures.
        BitmapFactory.Options kind = new BitmapFactory.Options();
        kind.inJustDecodeBounds = true;
        BitmapFactory.decodeFile(file.getPath(), kind);
        if (kind.outMimeType == null) {
            call.reject("no picture");
            return;
        }
        ContentValues picture = new ContentValues();
        picture.put(MediaStore.Images.Media.DISPLAY_NAME, file.getName());
        picture.put(MediaStore.Images.Media.MIME_TYPE, kind.outMimeType);
        Uri place = null;
        try (InputStream from = new FileInputStream(file)) {
            place = album.insert(MediaStore.Images.Media.EXTERNAL_CONTENT_URI, picture);
            try (OutputStream to = album.openOutputStream(place)) {
                byte[] part = new byte[64 * 1024];
                for (int size; (size = from.read(part)) > 0; ) to.write(part, 0, size);
            }
            call.resolve();
        } catch (Exception error) {
            if (place != null) album.delete(place, null, null);
            call.reject(error.getMessage());
        }
    }

    /** Gives the shorter side of each frame 540 pixels, whichever way the phone was held: frames come upright here. */
    private static class Smaller implements MatrixTransformation {

        @Override
        public Size configure(int width, int height) {
            float scale = 540f / Math.min(width, height);
            return new Size(Math.round(width * scale), Math.round(height * scale));
        }

        @Override
        public Matrix getMatrix(long time) {
            return new Matrix();
        }
    }

    /** Writes the video anew, with 540 pixels on its shorter side. */
    @PluginMethod
    public void compressVideo(PluginCall call) {
        Transformer.Listener listener = new Transformer.Listener() {
            @Override
            public void onCompleted(@NonNull Composition composition, @NonNull ExportResult result) {
                call.resolve();
            }

            @Override
            public void onError(
                @NonNull Composition composition,
                @NonNull ExportResult result,
                @NonNull ExportException error
            ) {
                call.reject(error.getMessage());
            }
        };
        Effects effects = new Effects(Collections.emptyList(), Collections.singletonList(new Smaller()));
        MediaItem video = MediaItem.fromUri(call.getString("uri"));
        EditedMediaItem smaller = new EditedMediaItem.Builder(video).setEffects(effects).build();
        String target = fileOf(call, "target").getPath();
        getActivity().runOnUiThread(() ->
            new Transformer.Builder(getContext()).addListener(listener).build().start(smaller, target)
        );
    }

    @PluginMethod
    public void openSettings(PluginCall call) {
        Uri app = Uri.fromParts("package", getContext().getPackageName(), null);
        getActivity().startActivity(new Intent(Settings.ACTION_APPLICATION_DETAILS_SETTINGS, app));
        call.resolve();
    }

    @PluginMethod
    public void notificationsAllowed(PluginCall call) {
        boolean allowed = NotificationManagerCompat.from(getContext()).areNotificationsEnabled();
        call.resolve(new JSObject().put("value", allowed));
    }
}
